import { observer } from 'mobx-react-lite'
import { jsonToIntOrNone } from '~/api/client/read'
import { siteIds } from '~/api/sellers/siteIds'
import { openTariffEstimatePage } from '~/features/customs/openers'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { Art } from '~/ui/art/Art'
import { Bill, BillStage } from '~/ui/layout/facts/Bill'
import { Fact } from '~/ui/layout/facts/Fact'
import { Section } from '~/ui/layout/Section'
import { groupDigits, yenText } from '~/ui/text/price/amounts'
import { isHighValue } from '../../rules/buying'
import type { SectionProps } from '../SectionProps'

const explainPrices = () => openOwnWebPage('/Help/price')

/** The costs of an item for which the back end has sent no list. */
export function PlainFees({ goods, page }: SectionProps) {
  const { others, service_fee_jp, express_price, shipping_fee_jp, presale_time, pre_arrive_time } = goods
  const shipping = jsonToIntOrNone(shipping_fee_jp) ?? -1
  return (
    <Section ref={page.sectionRefs.shippingFee} className="overflow-clip">
      <Bill>
        <BillStage>
          {others?.super_deal && <KnownFact label="活动时间" value={presale_time} />}
          <Fact label="日本国内运费" value={shipping < 0 ? '' : yenText(shipping)}>
            {others?.is39Shop && <FreeFromThisSum />}
          </Fact>
          <Fact label="手续费" value={`${yenText(service_fee_jp)}(已包含在商品价格中)`} />
          <Fact
            label="国际运费"
            help={explainPrices}
            value={<span className="break-keep">预估运费{groupDigits(express_price)}日元起，入库后支付</span>}
          />
          {isBranch(goods) && <KnownFact label="骏河屋分店" value={others?.shop_name} />}
          {saysPresale(goods) && <KnownFact label="预售时间" value={presale_time} />}
          <KnownFact label="活动截止时间" value={others?.activity_end_time} />
          <KnownFact label="状况说明" value={others?.price_type} />
          <KnownFact label="发售日期" value={others?.sell_date} />
          <KnownFact label="预计到日本仓时间" value={pre_arrive_time} />
          <Duty goods={goods} page={page} />
        </BillStage>
      </Bill>
      {isHighValue(goods) && <HighValue />}
    </Section>
  )
}

const FreeFromThisSum = () => (
  <p className="flex flex-wrap items-center justify-end gap-x-6 text-12 text-slate">
    <Art name="39_shop_icon" />
    同店铺商品超过3980日元免日本运费
  </p>
)

const KnownFact = ({ label, value }: { label: string; value?: string }) => (value ? <Fact label={label} value={value} /> : null)

const isBranch = ({ site_id, others }: SectionProps['goods']) => site_id === siteIds.surugaya && !others?.is_main_store

const saysPresale = ({ site_id, others }: SectionProps['goods']) =>
  site_id === siteIds.rakuten ? !others?.super_available : site_id !== siteIds.surugaya

const Duty = observer(function Duty({ goods: { pid, filing_info }, page: { scene } }: SectionProps) {
  if (!filing_info?.express_type) return null
  const { express_type, parcel_tax_fee_jp, filing_mode } = filing_info
  const explain = () => openTariffEstimatePage({ query: { pid, filing_mode, express_type }, is_superior_tax: false, scene })
  return <Fact label={express_type} help={explain} value={parcel_tax_fee_jp ? yenText(parcel_tax_fee_jp) : '-'} />
})

const HighValue = () => (
  <div className="border-line border-t px-15 py-12 text-12 leading-18">
    <p className="font-medium text-red">⚠注意：该商品价值较高，下单后可能无法取消或退换货，请查看以下事项后再下单~</p>
    <p className="mt-4">
      若您购买的商品为价格超过16000日元的同类型多件商品套装（例：多张卡片组合、50本以下书籍等），则该订单不支持翔澜通专线，仅可发EMS。（下单商品仅含1件物品时，无此限制）
    </p>
  </div>
)
