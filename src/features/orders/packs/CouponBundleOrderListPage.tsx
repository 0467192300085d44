import { observer } from 'mobx-react-lite'
import { dateToday } from '~/api/client/chinaTime'
import { parseHexColor } from '~/api/client/color'
import { type CouponPack, couponPack, type PackCoupon } from '~/api/rewards/couponPacks'
import { usePageState } from '~/navigation/LayersView'
import { showNotice } from '~/ui/feedback/notice'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'
import { OrderNumber } from '~/ui/text/OrderNumber'
import { boughtPacks } from './couponPacks'

export default observer(function CouponBundleOrderListPage() {
  const packs = usePageState(boughtPacks)
  return (
    <Page background="bg-ground">
      <TitleBar title="券包订单" />
      <PagedList
        list={packs}
        onRefresh={null}
        sample={sample}
        empty={<EmptyStateView picture="error_empty_coupon" text="还没有买过券包" action={goShopping} />}
      >
        {renderPack}
      </PagedList>
    </Page>
  )
})

const renderPack = (pack: CouponPack) => <Pack pack={pack} />

const Pack = ({ pack }: { pack: CouponPack }) => (
  <Section className="py-12">
    <header className="flex flex-wrap items-center justify-between gap-x-12 px-15">
      <h2 className="truncate font-semibold text-16">{pack.bundle_title}</h2>
      <OrderNumber sn={pack.order_sn} />
    </header>
    <div className="mt-10 flex gap-8 sideways px-15 empty:hidden">
      {pack.coupon_card_list.map((coupon, index) => (
        <Coupon key={index} coupon={coupon} />
      ))}
    </div>
    <div className="mt-8 px-15">
      <Fact label="使用状态" value={<Usage pack={pack} />} />
      <Fact label="下单时间" value={pack.pay_time_text} />
      <Fact label="实付金额(日元)" value={pack.pay_amount_jp_text} />
      <Fact label="实付金额(人民币)" value={pack.pay_amount_rmb_text} />
      <Fact label="余额支付" value={pack.balance_deduct_jp_text} />
      <Fact label="汇率" value={pack.exchange_rate_text} />
    </div>
  </Section>
)

const Usage = ({ pack: { use_status_text, use_status_color, used_coupon_count, coupon_total_count } }: { pack: CouponPack }) => (
  <b className="font-semibold text-green" style={{ color: parseHexColor(use_status_color) }}>
    {use_status_text.trim()} {coupon_total_count > 0 && `${used_coupon_count}/${coupon_total_count}`}
  </b>
)

/** The back end writes a coupon's last day at the end of a text, such as `2027-01-31前`. */
const hasExpired = ({ valid_period_text }: PackCoupon) => {
  const lastDay = valid_period_text.match(/\d{4}-\d\d-\d\d/g)?.at(-1)
  return lastDay !== undefined && lastDay < dateToday()
}

const Coupon = ({ coupon }: { coupon: PackCoupon }) => {
  const { title, content, valid_period_text, quantity_text } = coupon
  const isOver = hasExpired(coupon)
  return (
    <button
      className={`relative flex w-[calc(150px*var(--text-scale,1))] shrink-0 flex-col rounded-12 px-12 py-9 text-left torn-across-30 active:opacity-60 ${isOver ? 'bg-mist text-slate' : 'bg-mint text-green'}`}
      onClick={() =>
        showNotice(`${content}\n有效期：${valid_period_text}\n数量：${quantity_text}`, {
          title,
          align: 'start',
          confirmText: '我知道了',
          backCloses: false,
        })
      }
    >
      <span className="flex w-full items-baseline justify-between gap-6">
        <b className="truncate font-semibold text-15">{title}</b>
        <small className="shrink-0 text-12">{quantity_text}</small>
      </span>
      <span className={`mt-2 mb-auto line-clamp-2 min-h-34 text-12 leading-17 ${isOver ? '' : 'text-ink'}`}>{content}</span>
      <span className="mt-8 w-full truncate border-current/25 border-t border-dashed pt-7 text-12 text-slate leading-16">
        {valid_period_text}
      </span>
    </button>
  )
}

const sample = couponPack({
  order_sn: 'QB00000000',
  bundle_title: '国际运费券包',
  coupon_card_list: Array(2).fill({ title: '500日元', content: '国际运费满2,000日元可用', valid_period_text: '2025-01-31前' }),
  pay_time_text: '12-28 08:12',
  pay_amount_jp_text: '480日元',
})
