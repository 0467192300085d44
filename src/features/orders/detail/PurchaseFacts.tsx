import type { Order } from '~/api/orders/order'
import { yenText, yuanText } from '~/ui/text/price/amounts'
import { fullTime } from '~/ui/text/time/dates'
import { chargesBesidePrice } from '../parts/charges'
import { deduction, OrderFacts } from '../parts/OrderFacts'
import { hasChildren } from '../statusInfo'

export const PurchaseFacts = ({ order }: { order: Order }) => {
  const { order_sn, pay_time, exchange_rate, purchase_info, auction_info } = order
  const auction = auction_info?.auction_id
  return (
    <OrderFacts
      title="订单明细"
      first={auction ? { label: '拍卖编号', value: auction, copyText: auction } : undefined}
      facts={[
        { label: '订单编号', value: order_sn, copyText: order_sn },
        { label: '订单总额', value: yenText(order.order_price_jp) },
        { label: '支付金额(日元)', value: yenText(order.pay_amount_jp) },
        { label: '支付金额(人民币)', value: yuanText(order.pay_amount) },
        deduction('余额抵扣', order.balance_deduct_jp),
        deduction('优惠金额', order.coupon_service_fee_jp),
        !hasChildren(order) && { label: '支付时间', value: fullTime(pay_time) || '--' },
        !hasChildren(order) && { label: '结算汇率', value: `1日元=${exchange_rate}人民币` },
        purchase_info?.purchase_sn && { label: '商户订单号', value: purchase_info.purchase_sn },
        { label: '退款金额', value: yuanText(order.refund_amount) },
        { label: '商品总价', value: yenText(order.pre_tax_price_jp) },
        ...chargesBesidePrice(order),
      ]}
    />
  )
}
