import { type ChildOrder, largeStatus, type Order as OrderRecord, payModels } from '../../../../src/api/orders/order.ts'
import { orderStatus, orderStatusInfo, orderTypes } from '../../../../src/api/orders/status.ts'
import { maxParcelYuan } from '../../../catalogue/freight/objections.ts'
import { sum } from '../../../catalogue/lists.ts'
import { inYen, refundTime } from '../../../catalogue/prices/money.ts'
import { day, fullTimeText, now } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { addressOnOrder } from '../../../people/account/addresses.ts'
import { orderRefundText } from '../../../people/orders/course.ts'
import { customsRecord } from '../../../people/orders/customs/tax.ts'
import { holds, stepTitle } from '../../../people/orders/holds.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import {
  countOf,
  holdCodeOf,
  isMerged,
  isPaidOut,
  mergedIntoText,
  type Order,
  randomFor,
  reachedAt,
  rootOrder,
  statusOf,
  statusText,
} from '../../../people/orders/order.ts'
import { mergingFee } from '../../../people/orders/shipping/freight.ts'
import { owedYen, shippingFeesOf } from '../../../people/orders/shipping/owedFees.ts'
import { orderStepOf, stages, whenForfeited } from '../../../people/orders/stages.ts'
import { noticesOf, wrongItemTip } from '../../../people/orders/warehouse/examination.ts'
import { servicesOf } from '../../../people/orders/warehouse/services.ts'
import { warehousePhotoUrl } from '../../../people/orders/warehouse/warehousePhotoUrl.ts'
import { currentPostsOf } from '../../../people/posts/index.ts'
import { drawingUrl } from '../../../pictures/urls.ts'
import { flagsInDetail, flagsOf } from './flags.ts'
import { orderGoodsRecord } from './goods.ts'
import { moneyRecord } from './money.ts'
import { panelsOf } from './panels.ts'
import { parcelRecord, routeRecord, trackingNumber } from './parcel.ts'
import { weightRecord } from './weights.ts'

/** Refunds of more than a week ago have arrived. */
const refundTip = (order: Order) =>
  now() - order.stageStartedAt < 7 * day ? orderRefundText(order) : orderRefundText(order).replace(`（${refundTime}）`, '')

export function tipFor(order: Order, orders: Orders) {
  const { hold, stage } = order
  if (stage === 'forfeited') return isPaidOut(order) ? refundTip(order) : whenForfeited
  const { status } = stages[stage]
  if (status !== undefined && orderStatusInfo[status].isOver && orderStepOf(stage) === undefined) return refundTip(order)
  if (hold) return (hold.until && holds[hold.kind].tipToWait) || holds[hold.kind].tip
  if (stage === 'paid') return paidTip(order)
  if (stage === 'won' && (order.waitsUntil ?? 0) > now())
    return '同一卖家还有其他商品，请在“我的竞拍－已得标”选择单独发货或同捆发货'
  if (stage === 'stored') return storedTip(order, orders)
  if (stage === 'received') return postTip(order)
  return ''
}

/** Names both sums, since the shopper has just paid the whole one, and the page shows only this order's own. */
function paidTip({ paidTogether, bill }: Order) {
  if (!paidTogether) return ''
  const { orders, yen } = paidTogether
  return `同一店铺的商品合计超过${maxParcelYuan}元，已分为${orders.length}个订单，共付${inYen(yen)}，其中本单${inYen(bill.total)}`
}

function storedTip(order: Order, { times }: Orders) {
  const timeLeft = times.storedUntil(order) - now()
  if (timeLeft < 7 * day && !isPaidOut(order)) return `存储期不足${timeLeft < day ? 1 : 7}天，请尽快发货`
  const wrongItem = wrongItemTip(order)
  if (wrongItem) return wrongItem
  if (order.packed) return '包裹已打包，支付国际运费后马上寄出'
  if (owedYen(order)) return `有${shippingFeesOf(order).length}笔运费补差，将和国际运费一同支付`
  return ''
}

function postTip(order: Order) {
  const { here, elsewhere } = currentPostsOf(order)
  return [here, elsewhere].some((post) => post?.state === 'inReview') ? '晒单正在审核' : ''
}

const historyOf = ({ history, mergedInto }: Order): Order['history'] =>
  mergedInto ? [...history, ...historyOf(mergedInto).slice(1)] : history

function trackedShippingStep(order: Order, { times }: Orders) {
  const bundled = order.mergedInto?.madeBy === 'bundling' ? order.mergedInto : order
  const boughtAt = reachedAt(bundled, 'won') ?? reachedAt(bundled, 'bought') ?? now()
  const at = bundled.waitsUntil ?? times.addDays(boughtAt, 2)
  const isSent = order.items.some(({ isGuarded }) => isGuarded) && at <= now()
  return isSent ? [{ at, note: `卖家已发货，日本物流单号${randomFor(order, 'way to the warehouse').digits(12)}` }] : []
}

const historyRecord = (order: Order, orders: Orders) =>
  [...historyOf(order).map((step) => ({ at: step.at, note: stepTitle(step) })), ...trackedShippingStep(order, orders)]
    .sort((one, other) => one.at - other.at)
    .map(({ at, note }): JsonOf<OrderRecord['order_change'][number]> => ({ created_at: fullTimeText(at), note }))
    .reverse()

/** An order that was made by merging or splitting has no number from the seller. */
function purchaseRecord({ id, grams, history }: Order): JsonOf<OrderRecord['purchase_info']> {
  const isBought = history.some(({ to }) => to === 'bought' || to === 'won')
  return { purchase_sn: isBought ? `JP${id.slice(-9)}` : '', goods_weight: grams ? String(grams) : '' }
}

export const typeOf = ({ children }: Order) => (children.length ? orderTypes.withChildren : orderTypes.single)

export function shopOf({ items }: Order) {
  const sellers = [...new Set(items.map(({ goods }) => goods.seller))]
  const [first] = items
  const more = sellers.length > 1 ? `等${sellers.length}家店铺` : ''
  return {
    site_id: sellers.length > 1 ? '' : first?.goods.siteId,
    name: `${sellers[0]?.nameZh}${more}`,
  } satisfies JsonOf<OrderRecord['shop']>
}

/** Extra charges for the freight within Japan. */
function shippingFeesRecord(order: Order): JsonOf<OrderRecord> {
  const fees = shippingFeesOf(order)
  const waybills = fees.filter(({ hasWaybill }) => hasWaybill)
  return {
    express_diff_price_jp: fees.length ? String(sum(fees.map(({ yen }) => yen))) : '',
    express_diff_price_info: waybills.length
      ? { list: waybills.map(() => ({ cod_waybill_images: [warehousePhotoUrl(undefined, '-1')] })) }
      : undefined,
  }
}

const invitationFor = (order: Order) => ({
  flag: true,
  img: drawingUrl('poster-share'),
  scale: 620 / 760,
  action: `vo://mall/share/write?order_sn=${order.sn}`,
})

function recordWithoutChildren(order: Order, orders: Orders): JsonOf<ChildOrder> {
  const outer = rootOrder(order)
  const { hold, items, parcel } = outer
  const status = statusOf(order)
  const isPacked = reachedAt(outer, 'packed') !== undefined
  const money = moneyRecord(order, orders)
  const isLarge = items.some((item) => item.isLarge)
  const flags = flagsOf(order, orders)
  return {
    id: order.id,
    order_sn: order.sn,
    // A bid is no order yet, but the shopper may have to pay for it here, after an interrupted payment.
    order_status: status ?? (order.stage === 'unpaid' ? orderStatus.unpaid : undefined),
    status: holdCodeOf(order),
    status_desc: statusText(order),
    order_type: typeOf(order),
    order_pay_model: payModels.apart,
    top_tips_desc: mergedIntoText(order) || tipFor(order, orders),
    ...flags,
    ...flagsInDetail(order, orders),
    pop: flags.can_comment ? invitationFor(order) : undefined,
    address: outer.address && addressOnOrder(outer.address),
    shop: shopOf(order),
    goods_count: order.items.length,
    buy_goods_count: sum(order.items.map(countOf)),
    order_goods_list: order.items.map((item) => orderGoodsRecord(item, order)),
    tags_v2: noticesOf(order),
    auction_info: order.bid && { auction_id: order.bid.goods.pid },
    ...money,
    purchase_info: purchaseRecord(order),
    order_change: historyRecord(order, orders),
    value_add_service_check_empty: servicesOf(order),
    ...(reachedAt(outer, 'stored') && weightRecord(outer)),
    large_status: isLarge ? (hold?.kind === 'large' ? largeStatus.asked : largeStatus.accepted) : undefined,
    combine_service_fee_jp: isMerged(outer) && parcel ? String(mergingFee) : '',
    ...shippingFeesRecord(order),
    parcel_info: parcelRecord(order),
    shipping_way: parcel?.quote.route.line.name,
    express_no: reachedAt(outer, 'shipped') ? trackingNumber(order) : '',
    express_info: routeRecord(order),
    safety_buckle: isPacked ? trackingNumber(order)?.slice(-6) : '',
    sunshine_customs: customsRecord(order),
  }
}

export const orderRecord = (order: Order, orders: Orders): JsonOf<OrderRecord> => ({
  ...recordWithoutChildren(order, orders),
  detail_panels: panelsOf(order, orders),
  child_order_list: order.children.map((child): JsonOf<ChildOrder> => {
    const record = recordWithoutChildren(child, orders)
    return { ...record, goods_list: record.order_goods_list }
  }),
})
