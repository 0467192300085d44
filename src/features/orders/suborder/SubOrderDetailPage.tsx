import { Clapperboard, ShieldPlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Order } from '~/api/orders/order'
import { openActionLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { isNonZeroNumber } from '~/ui/text/format'
import { groupDigits, yenText, yuanText } from '~/ui/text/price/amounts'
import { fullTime } from '~/ui/text/time/dates'
import { type OrderArgs, showValueAddServiceChooserDialog } from '../openers'
import { chargesBesidePrice } from '../parts/charges'
import { deduction, OrderFactLine, OrderFacts, OrderHistory, type PossibleFact } from '../parts/OrderFacts'
import { OrderGoodsList } from '../parts/OrderGoodsList'
import { OrderView } from '../parts/OrderView'
import { hasChildren } from '../statusInfo'

export default observer(function SubOrderDetailPage({ order_sn }: LayerProps<OrderArgs>) {
  return (
    <Page background="bg-ground">
      <TitleBar title="子订单详情" />
      <OrderView order_sn={order_sn}>
        {(order) => (
          <>
            <OrderGoodsList order={order} showsLosses staysOpen />
            <OrderFacts title="增值服务" visibleCount={all} facts={servicesOf(order)} />
            <Details order={order} />
            <OrderHistory order={order} visibleCount={all} />
            <Bar order={order} />
          </>
        )}
      </OrderView>
    </Page>
  )
})

const all = Number.POSITIVE_INFINITY

const servicesOf = ({ value_add_service_check_empty: services }: Order): PossibleFact[] =>
  services.map(({ service_name, service_status_desc }) => ({ label: service_name, value: service_status_desc }))

const Details = ({ order }: { order: Order }) => (
  <Section className="px-15 pt-15 pb-10">
    <header className="mb-6 flex items-center justify-between gap-12">
      <h2 className="font-semibold text-16">订单明细</h2>
      <Button variant="outline" size="tiny" onClick={() => copyTextToClipboard(order.order_sn)}>
        复制订单号
      </Button>
    </header>
    {detailsOf(order).map((fact, index) => fact && <OrderFactLine key={index} {...fact} />)}
  </Section>
)

function detailsOf(order: Order): PossibleFact[] {
  const { pay_amount, refund_amount, purchase_info } = order
  const weight = purchase_info?.goods_weight
  return [
    { label: '订单编号', value: order.order_sn },
    { label: '订单总额', value: yenText(order.order_price_jp) },
    { label: '支付金额(日元)', value: yenText(order.pay_amount_jp) },
    Number(pay_amount) > 0 && { label: '支付金额(人民币)', value: yuanText(pay_amount) },
    deduction('余额抵扣', order.balance_deduct_jp),
    deduction('优惠金额', order.coupon_service_fee_jp),
    Number(refund_amount) > 0 && { label: '退款金额', value: yuanText(refund_amount), isGood: true },
    !hasChildren(order) && { label: '支付时间', value: fullTime(order.pay_time) || '--' },
    !hasChildren(order) && { label: '结算汇率', value: order.exchange_rate },
    { label: '商户订单号', value: purchase_info?.purchase_sn || '--' },
    { label: '商品总价', value: yenText(order.final_price_jp) },
    ...chargesBesidePrice(order, { showsFreeShipping: true }),
    isNonZeroNumber(weight) && { label: '订单入库重量', value: `${groupDigits(weight)}g` },
  ]
}

const Bar = ({ order }: { order: Order }) => {
  const { order_sn, show_value_add_btn, show_warehouse_video, warehouse_video_action } = order
  return (
    (show_value_add_btn || show_warehouse_video) && (
      <BottomBar className="*:flex-1">
        {show_value_add_btn && (
          <Button variant="secondary" size="large" onClick={() => showValueAddServiceChooserDialog({ order_sn })}>
            <ShieldPlus size={18} strokeWidth={1.75} aria-hidden />
            增值服务
          </Button>
        )}
        {show_warehouse_video && (
          <Button
            variant="secondary"
            size="large"
            onClick={() => openActionLink(warehouse_video_action, { scene: { kind: 'orderDetail' } })}
          >
            <Clapperboard size={18} strokeWidth={1.75} aria-hidden />
            入库快照
          </Button>
        )}
      </BottomBar>
    )
  )
}
