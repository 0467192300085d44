import type { Order } from '~/api/orders/order'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { yenText } from '~/ui/text/price/amounts'
import { fullTime } from '~/ui/text/time/dates'
import { freightDifference } from '../fees/freightDifference'
import { isMerged } from '../kinds'
import { charge, deduction, OrderFacts } from '../OrderFacts'

/** What was bought for how much. */
export const PurchaseFacts = ({ order }: { order: Order }) => {
  const { order_sn, pay_time, exchange_rate, purchase_info, value_add_service_list, auction_info } = order
  const auction = auction_info?.auction_id
  return (
    <OrderFacts
      title="订单明细"
      first={auction ? { label: '拍卖编号', value: auction, copies: auction } : undefined}
      facts={[
        { label: '订单编号', value: order_sn, copies: order_sn },
        { label: '订单总额', value: yenText(order.order_price_jp) },
        { label: '支付金额(日元)', value: yenText(order.pay_amount_jp) },
        { label: '支付金额(人民币)', value: `${order.pay_amount}元` },
        deduction('优惠金额', order.coupon_service_fee_jp),
        !isMerged(order) && { label: '支付时间', value: fullTime(pay_time) || '--' },
        !isMerged(order) && { label: '结算汇率', value: `1日元=${exchange_rate}人民币` },
        purchase_info?.purchase_sn && { label: '商户订单号', value: purchase_info.purchase_sn },
        { label: '退款金额', value: `${order.refund_amount}元` },
        { label: '商品总价', value: yenText(order.pre_tax_price_jp) },
        charge('消费税', order.total_tax_fee_jp),
        charge('手续费', order.service_fee_jp),
        charge('日本国内运费', order.jp_shipping_fee_jp),
        charge('骏河屋通贩手续费', order.trafficker_fee_jp),
        charge('代留言服务费', order.goods_ask_jp),
        deduction('余额抵扣', order.balance_deduct_jp),
        ...value_add_service_list.map(({ service_name, service_fee }) => ({
          label: <HtmlContentView html={service_name} />,
          value: service_fee,
        })),
        charge('安心鉴定', order.authenticate_jp),
        freightDifference(order),
      ]}
    />
  )
}
