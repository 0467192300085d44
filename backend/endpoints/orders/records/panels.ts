import type { ChargeRow } from '../../../../src/api/orders/chargeRow.ts'
import type { OrderDetailPanel } from '../../../../src/api/orders/order.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { billTitles } from '../../../catalogue/prices/bill.ts'
import { toYuan, yenDigits } from '../../../catalogue/prices/money.ts'
import { fullTimeText } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { stepTitle } from '../../../people/orders/holds.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import { type Order, reachedAt } from '../../../people/orders/order.ts'
import { chargeRowsOf, deductionRowsOf, row } from '../../shipping/helpers/charges.ts'
import { paidFor } from './money.ts'
import { trackingNumber } from './parcel.ts'
import { weightRecord } from './weights.ts'

/** Only orders from the service's own shop have panels. */
const ownShop = siteIds.own

const inYuan = (yuan: number) => `${yuan.toFixed(2)}元`

function weightRows(order: Order): JsonOf<ChargeRow>[] {
  const { goods_weight, show_vol_weight, weight, vol_weight, volume } = weightRecord(order)
  const { outgoingGrams } = order.parcel ?? {}
  if (show_vol_weight) return [row('实际重量', `${weight}kg`), row('体积重量', `${vol_weight}kg`), row('包裹体积', `${volume}m³`)]
  const inGrams = (grams: number) => `${yenDigits(grams)}g`
  return [row('订单重量', inGrams(Number(goods_weight))), ...(outgoingGrams ? [row('出库称重', inGrams(outgoingGrams))] : [])]
}

function routeRows(order: Order): JsonOf<ChargeRow>[] {
  const { sn, parcel } = order
  if (!parcel) return reachedAt(order, 'stored') ? weightRows(order) : []
  const { quote, due, paidAt, weightRefund } = parcel
  const number = reachedAt(order, 'shipped') && trackingNumber(order)
  return [
    row('国际物流方式', quote.route.line.name),
    ...(number ? [row('物流单号', number, { copy_value: number })] : []),
    row('支付金额', due.paid),
    ...chargeRowsOf(quote, [sn]),
    ...deductionRowsOf(quote),
    ...(paidAt ? [row('支付时间', fullTimeText(paidAt))] : []),
    ...weightRows(order),
    ...(weightRefund ? [row('重量差异退款金额', inYuan(toYuan(weightRefund)))] : []),
  ]
}

export function panelsOf(order: Order, orders: Orders): JsonOf<OrderDetailPanel>[] {
  if (!order.items.every(({ goods }) => goods.siteId === ownShop)) return []
  const { bill, sn, history } = order
  const { due, yuan, at } = paidFor(order, orders)
  const charges: [title: string, yen: number][] = [
    [billTitles.shipping, bill.shipping],
    [billTitles.services, bill.services],
    [billTitles.saved, -bill.saved],
  ]
  const details = [
    row('订单编号', sn, { copy_value: sn }),
    ...(at ? [row('支付时间', fullTimeText(at))] : []),
    row(billTitles.goods, bill.goods),
    row(billTitles.fee, bill.fee),
    ...charges.flatMap(([title, yen]) => (yen ? [row(title, yen)] : [])),
    row(billTitles.total, bill.total),
    ...(due.balance ? [row('余额抵扣', -due.balance)] : []),
    row('支付金额(日元)', due.paid),
    ...(yuan.returned ? [row('退款金额', inYuan(yuan.returned))] : []),
  ]
  const historyRows = history.map((step) => row(fullTimeText(step.at), stepTitle(step))).reverse()
  return [
    { key: 'order_info', title: '订单明细', collapsible: true, default_show_count: 4, items: details },
    { key: 'customs_info', title: '阳光清关', items: [] },
    { key: 'shipping', title: '国际物流', collapsible: true, default_show_count: 3, items: routeRows(order) },
    { key: 'order_status', title: '订单状态', collapsible: true, default_show_count: 2, items: historyRows },
  ]
}
