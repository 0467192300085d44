import { messageKinds } from '../../../src/api/account/messages.ts'
import { pointsFor, yenForPoint } from '../../catalogue/activities/pointsFor.ts'
import { endAuction, isAuction, priceNow } from '../../catalogue/auctions.ts'
import { weightInSellersBox } from '../../catalogue/freight/weights.ts'
import { priceBeforeOffer, sell } from '../../catalogue/generators/stock.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { proportionalShare, sum } from '../../catalogue/lists.ts'
import {
  billOf,
  billOfParts,
  goodsPrice,
  groupBySeller,
  messagesPrice,
  type PurchaseItem,
  priceOf,
} from '../../catalogue/prices/bill.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { randomFrom } from '../../catalogue/random.ts'
import type { Shopper } from '../../market.ts'
import { sendMessage } from '../messages/index.ts'
import type { OwnedCoupon } from '../rewards/coupons.ts'
import { countPost, countSpending, postReward } from '../rewards/membership.ts'
import { usedBy } from '../rewards/monthlyUse.ts'
import { pointsOf } from '../rewards/points.ts'
import { askForPrice } from '../sellerMessages.ts'
import { bidStatusOf, isPlaced, lateBidText, priceWhenWon } from './bids.ts'
import { joinPhrases, type Money, refundAllBut, refundPayment, refundsText, refundText, sentence, sumMoney } from './money.ts'
import { asOrdered, countOf, isPaidOut, type Order, type OrderItem, type OrderMessage, randomFor, setStage } from './order.ts'
import { oweLateShipping } from './shipping/owedFees.ts'
import { type OrderStage, stages } from './stages.ts'
import { moveSharedCharges } from './together/parcelLimit.ts'
import { paidServicesOf, refundServices } from './warehouse/services.ts'

const appLink = (link: string) => (link.includes('://') ? link : `vo://mall${link}`)

export function sendOrderMessage(
  { sn, items }: { sn: string; items: (PurchaseItem & { isMissing?: boolean })[] },
  shopper: Shopper,
  message: OrderMessage,
) {
  const { title, text, link = `/order_detail?order_sn=${sn}`, about } = message
  const [first, ...others] = about ? [about] : items.filter(({ isMissing }) => !isMissing)
  const name = `${first?.goods.nameZh}${others.length ? ` 等${others.length + 1}种商品` : ''}`
  sendMessage(shopper, {
    kind: messageKinds.order,
    title,
    img: first?.goods.pictures[0],
    content: `${text}<br>${name}`,
    action: typeof link === 'function' ? () => appLink(link()) : appLink(link),
  })
}

const endsRefunded = (stage: OrderStage) => stage === 'refunded' || stage === 'rejected'

const linkToBid = (order: Order) => () => `/my/auction?status=${bidStatusOf(order)}`

const consequences: Partial<Record<OrderStage, (order: Order, shopper: Shopper) => void>> = {
  paid({ items }, shopper) {
    for (const item of items) if (item.hasMessage) askForPrice(shopper, item.goods, priceOf(item), !isTooLow(item))
  },
  bought: countOrder,
  won(order, shopper) {
    if (order.madeBy) return
    countOrder(order, shopper)
    reserveGoods(order.items, shopper)
  },
  stored: (order) => {
    order.grams ||= measuredWeight(order)
    // Orders that came in one parcel were never weighed separately, so each gets its share.
    const weights = order.children.map(gramsOf)
    for (const [index, child] of order.children.entries()) child.grams ||= proportionalShare(order.grams, weights, index)
    oweLateShipping(order)
  },
  shipped: (order, shopper) => {
    const hasPhotos = order.parcel?.quote.charges.some(({ name }) => name === 'photos')
    if (hasPhotos) sendOrderMessage(order, shopper, { title: '出库照片已上传', text: '可在订单详情的国际物流中查看。' })
  },
  outbid: (order, shopper) => void refundPayment(order, shopper),
  withdrawn: (order, shopper) => void refundPayment(order, shopper),
  cancelled: release,
  expired: release,
  refunded: refundOrder,
  rejected: refundOrder,
  received({ bill, items, sn }, shopper) {
    const kept = bill.goods - goodsPrice(items.filter(({ isPaidOut }) => isPaidOut))
    pointsOf(shopper).add(Math.floor(kept / yenForPoint), '订单完成', sn)
  },
  posted({ sn }, shopper) {
    pointsOf(shopper).add(pointsFor.post, postReward, sn)
    countPost(shopper, sn)
  },
}

const soldOutText = (items: OrderItem[]) =>
  // An item may have become several orders, but is named once.
  `${[...new Set(items.map(({ goods }) => goods.nameZh))].join('、')}已售罄`

const keptText = (items: OrderItem[]) => messagesPrice(items) && `${inYen(messagesPrice(items))}留言服务费不退`

export const orderRefundText = (order: Order) =>
  joinPhrases(
    refundsText(order, ...paidServicesOf(order)),
    order.passedOn && `另有${inYen(order.passedOn)}转作同店其余商品的运费等费用`,
    endsRefunded(order.stage) && keptText(order.items),
  )

/** Whether a stage's usual message would be wrong: the cover has paid for the goods, or they were lost or broken in transit. */
const hidesMessage = (stage: OrderStage, order: Order) =>
  (stage === 'forfeited' && isPaidOut(order)) ||
  (stage === 'received' && order.items.some(({ complaint }) => complaint?.isAboutWay))

export function enterStage(order: Order, shopper: Shopper, stage: OrderStage, because = '') {
  setStage(order, stage)
  consequences[stage]?.(order, shopper)
  if (hidesMessage(stage, order)) return
  const { status, message = [] } = stages[stage]
  const [title, words] = order.bid && stage === 'bidding' && !isPlaced(order.bid) ? ['已预约出价', `${lateBidText}。`] : message
  const reason = order.endedBy ? `${soldOutText(order.endedBy)}，` : because
  const text = typeof words === 'function' ? words(orderRefundText(order)) : words
  if (title && text)
    sendOrderMessage(order, shopper, {
      title,
      text: reason + text,
      link: status === undefined ? linkToBid(order) : undefined,
    })
}

export const gramsOf = ({ items }: Pick<Order, 'items'>) => sum(items.map((item) => item.grams * countOf(item)))

/** The factor by which the scale shows too much: 1.1 for a quarter of the orders, but never for parts of split ones. */
const scaleError = (order: Order) => (order.madeBy !== 'splitting' && randomFor(order, 'scale').percent(25) ? 1.1 : 1)
const roundToScale = (grams: number) => Math.round(grams / 10) * 10
export const trueWeight = (order: Order) => weightInSellersBox(gramsOf(order))
const measuredWeight = (order: Order) => roundToScale(trueWeight(order) * scaleError(order))
export const correctedWeight = (order: Order) =>
  scaleError(order) > 1 ? roundToScale(order.grams / scaleError(order)) : order.grams

export function reserveGoods(items: PurchaseItem[], { uid }: Shopper) {
  for (const each of items) {
    sell(each.goods, each.count)
    if (isAuction(each.goods)) endAuction(each.goods, priceOf(each), uid)
  }
}

function returnToStock({ items }: Order) {
  for (const { goods, count } of items) sell(goods, -count)
}

/** An unpaid bid reserves no goods. */
function release(order: Order, shopper: Shopper) {
  order.ifUnpaid?.()
  if (!order.bid) returnToStock(order)
  refundPayment(order, shopper)
}

/** Runs when the order can't be refunded any more, so that it never has to be undone. */
function countOrder({ bill, sn }: Order, shopper: Shopper) {
  countSpending(shopper, bill.goods, sn)
}

/** Refunds an order, except for messages to sellers, who have read them. */
function refundOrder(order: Order, shopper: Shopper) {
  const others = order.paidTogether?.orders.filter(({ stage }) => !endsRefunded(stage)) ?? []
  const [heir] = others
  if (heir) {
    // A coupon for several orders is released when all of them are refunded.
    const isShared = ({ coupon }: OwnedCoupon) => coupon.goesFor === 'goods'
    heir.coupons.push(...order.coupons.filter(isShared))
    order.coupons = order.coupons.filter((owned) => !isShared(owned))
  }
  // Sold-out goods aren't the shopper's fault, so the rest doesn't become more expensive.
  if (!order.endedBy) moveSharedCharges(order, others)
  returnToStock(order)
  refundAllBut(messagesPrice(order.items), order, shopper)
  refundServices(order, shopper)
  if (order.options.isFirst) usedBy(shopper).add('turns', -1)
}

/** Whether the shop turns out to have sold its last piece elsewhere. Independent of `stock`. */
export const isSoldOut = ({ goods }: { goods: Goods }) => randomFrom(`last piece of ${goods.pid}`).percent(8)

export function isTooLow(item: PurchaseItem) {
  const { goods, hasMessage } = item
  const isKind = randomFrom(`offers for ${goods.pid}`).percent(hasMessage ? 80 : 40)
  return priceOf(item) < (isKind ? 0.8 : 0.85) * priceBeforeOffer(goods)
}

/** The sold-out goods among all that the shopper ordered at the same time, even if they are several orders by now. */
function findSoldOut({ items, paidTogether }: Order) {
  const ordered = paidTogether?.orders.flatMap((one) => one.items) ?? items
  return groupBySeller(ordered).flatMap(([, some]) =>
    new Set(some.map(({ goods }) => goods.pid)).size > 1 ? some.filter(isSoldOut) : [],
  )
}

export function buy(order: Order, shopper: Shopper): OrderStage {
  if (!order.bid && order.items.some(isTooLow)) return 'rejected'
  const allMissing = findSoldOut(order)
  const missing = allMissing.filter((item) => order.items.includes(item))
  const isAllRefunded = allMissing.length > 0 && order.options.whenMissing === 'refundAll'
  if (!missing.length && !isAllRefunded) {
    refundLowerPrices(order, shopper)
    return 'bought'
  }
  if (missing.length === order.items.length || isAllRefunded) {
    // These goods are sold to others. Without this, the refund would put them back on sale.
    for (const { goods, count } of missing) sell(goods, count)
    order.endedBy = allMissing
    return 'refunded'
  }
  for (const item of missing) item.isMissing = true
  const isCheaper = applyLowerPrices(order)
  const back = sumMoney([updateBill(order, shopper), ...missing.map((item) => refundServices(order, shopper, item))])
  sendOrderMessage(order, shopper, {
    title: '部分商品已售罄',
    text: sentence(soldOutText(missing), refundText(back), keptText(missing), `其余商品${isCheaper ? '降价后' : ''}继续代购`),
  })
  return 'bought'
}

function applyLowerPrices({ items, bid }: Order) {
  const lower = bid ? [] : items.filter(({ price, goods, isMissing }) => !isMissing && price > priceNow(goods))
  for (const item of lower) item.price = priceNow(item.goods)
  return lower.length > 0
}

function refundLowerPrices(order: Order, shopper: Shopper) {
  if (!applyLowerPrices(order)) return
  const back = refundText(updateBill(order, shopper))
  if (back) sendOrderMessage(order, shopper, { title: '商品降价，差价已退回', text: `${back}。` })
}

/** Refunds the difference between the winner's bid and the final price. */
export function settleWin(order: Order, shopper: Shopper) {
  const [item] = order.items
  if (!order.bid || !item) return
  item.price = priceWhenWon(order, order.bid)
  updateBill(order, shopper)
}

/** Returns the refund. No charge rises, and the order keeps the value of its coupon. */
export function updateBill(order: Order, shopper: Shopper): Money {
  const { bill: oldBill, coupons, options, paidTogether } = order
  const itemsLeft = order.items.filter(({ isMissing }) => !isMissing).map(asOrdered)
  const updated = billOf(itemsLeft, { isJoined: options.isJoined })
  // Messages to the sellers of sold-out goods were sent nevertheless, so they stay on the bill.
  updated.services += messagesPrice(order.items.filter(({ isMissing }) => isMissing))
  const full = billOfParts((part) => (part === 'saved' ? 0 : Math.min(updated[part], oldBill[part])))
  // Orders that were paid together share a fixed sum.
  const isOffFee = !paidTogether && coupons.some(({ coupon }) => coupon.unit === '折')
  const saved = isOffFee ? Math.round((oldBill.saved * full.fee) / oldBill.fee) : Math.min(oldBill.saved, full.total)
  order.bill = billOfParts((part) => (part === 'saved' ? saved : full[part]))
  return refundPayment(order, shopper, oldBill.total - order.bill.total)
}
