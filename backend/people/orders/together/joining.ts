import type { ShippingAddress } from '../../../../src/api/account/address.ts'
import { packagingCodes } from '../../../../src/api/checkout/serviceKinds.ts'
import { mergingRefusals } from '../../../../src/api/orders/operations.ts'
import { orderListTabs } from '../../../../src/api/orders/tabs.ts'
import { weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { maxYuanTogether } from '../../../catalogue/freight/objections.ts'
import { chargeableWeight, weightInSharedBox } from '../../../catalogue/freight/weights.ts'
import { proportionalShare, sum } from '../../../catalogue/lists.ts'
import { type Bill, billOf, billOfParts } from '../../../catalogue/prices/bill.ts'
import { toYuan } from '../../../catalogue/prices/money.ts'
import { day, now } from '../../../catalogue/time.ts'
import { Refusal } from '../../../endpoint.ts'
import { gramsOf, trueWeight } from '../course.ts'
import { nothing, refundPayment, refundsText, refundText, sentence, sumMoney } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { asOrdered, isMerged, isReadyToPack, type Order, type OrderItem, type Parcel, setStage } from '../order.ts'
import { cargoOfOrders, purchaseCost } from '../shipping/cargo.ts'
import { divideOwedFees } from '../shipping/owedFees.ts'
import { resetChoices } from '../shipping/shippingChoices.ts'
import { closeIfEmpty } from '../warehouse/discards.ts'
import { returnServicesToParts } from '../warehouse/services.ts'
import { splitPlanOf } from '../warehouse/splitPlan.ts'

const billOfAll = (orders: Order[]) => billOfParts((part) => sum(orders.map(({ bill }) => bill[part])))

/** The fields that a merged or split order takes from the original one, which was paid. */
const inheritedFields = ({ address, options, payId }: Order) => ({
  address: address && { ...address },
  options: { ...options },
  payId,
  coupons: [],
  due: nothing,
  returned: nothing,
  grams: 0,
})

/** Fields that can have only one value come from `first`. */
function join(book: Orders, kind: string, first: Order, fields: Pick<Order, 'stage' | 'madeBy' | 'children'>) {
  const { children } = fields
  const all = { ...inheritedFields(first), ...fields, bill: billOfAll(children) }
  all.options.isFiled = children.some(({ options }) => options.isFiled)
  const joined = book.add(kind, all, () => children.flatMap(({ items }) => items))
  for (const order of children) order.mergedInto = joined
  return joined
}

const isLarge = ({ items }: Order) => items.some((item) => item.isLarge)
/** Whether the shopper wants to keep the seller's box, which can't hold goods of other orders. */
export const keepsItsBox = ({ items }: Order) =>
  items.some(({ services }) => [packagingCodes.keepsBox, packagingCodes.sealedBox].includes(services.packaging_type))
const hasSealedBox = ({ items }: Order) => items.some(({ services }) => services.packaging_type === packagingCodes.sealedBox)

export const canMerge = (order: Order) => isReadyToPack(order) && !isMerged(order) && !isLarge(order) && !hasSealedBox(order)

export const maxBundleGrams = 30_000

const tooHeavyTogether = (orders: Order[]) =>
  chargeableWeight(weightOfCargo(cargoOfOrders(orders))) > maxBundleGrams
    ? new Refusal(mergingRefusals.tooHeavy, '合单后包裹重量超过30KG，请重新选择')
    : undefined

export function objectionToMerging(orders: Order[]) {
  if (orders.length < 2) return undefined
  if (toYuan(sum(orders.map(purchaseCost))) > maxYuanTogether)
    return new Refusal(mergingRefusals.tooExpensive, `合单商品总价超过${maxYuanTogether}元人民币`)
  return tooHeavyTogether(orders)
}

export function merge(book: Orders, orders: Order[], address?: ShippingAddress) {
  const [first] = orders
  if (!first || new Set(orders).size < 2) throw new Refusal(4202, '请选择两个以上的订单')
  for (const order of orders) {
    book.idleOrRefuse(order)
    if (isLarge(order) || hasSealedBox(order))
      throw new Refusal(mergingRefusals.neverTogether, `订单${order.sn}含大件商品或不可拆箱的包裹，不能合单`)
    if (!canMerge(order)) throw new Refusal(4202, `订单${order.sn}暂不能合单`)
  }
  const objection = objectionToMerging(orders)
  if (objection) throw objection
  const merged = join(book, 'HD', first, { stage: 'stored', madeBy: 'merging', children: orders })
  if (address) merged.address = { ...address }
  // The storage ends with that of the latest goods, so that none has less time than alone.
  merged.stageStartedAt = Math.max(...orders.map(({ stageStartedAt }) => stageStartedAt))
  merged.grams = weightInSharedBox(gramsOf(merged))
  for (const order of orders) {
    resetChoices(order)
    splitPlanOf(order).clear()
  }
  return merged
}

/**
 * The minimum storage after a merge is undone, since some goods may have outlasted their own time in it. Limited to the merged
 * order's storage, or repeated merging would extend it forever.
 */
const minStorageAfterMerge = 7 * day

function storageEndAfterMerge({ children, stage, stageStartedAt }: Order, { times }: Orders) {
  const packing = stage === 'packing' ? now() - stageStartedAt : 0
  const latest = Math.max(...children.map((order) => order.stageStartedAt))
  return Math.min(now() + minStorageAfterMerge, times.storedUntil({ stageStartedAt: latest + packing }))
}

export function undoMerge(book: Orders, merged: Order) {
  if (merged.closeReason === '已撤销合单') return
  book.idleOrRefuse(merged)
  if (!isMerged(merged) || !(isReadyToPack(merged) || merged.stage === 'packing'))
    throw new Refusal(4205, '包裹已经打包，不能撤销合单')
  if (merged.parcel) refundFreight(book, merged, merged.parcel)
  merged.parcel = undefined
  const until = storageEndAfterMerge(merged, book)
  for (const order of merged.children) {
    order.mergedInto = undefined
    order.stageStartedAt += Math.max(0, until - book.times.storedUntil(order))
    order.nextWarningFrom = now()
    closeIfEmpty(order)
  }
  returnServicesToParts(merged)
  merged.closeReason = '已撤销合单'
  setStage(merged, 'closed')
}

function refundFreight(book: Orders, order: Order, parcel: Parcel) {
  refundPayment(parcel, book.shopper)
  const text = sentence('合单已撤销', refundsText(parcel))
  book.sendMessage(order, { title: '国际运费已退回', text, link: `/order_list?stat=${orderListTabs.inHouse}` })
}

export function bundle(book: Orders, orders: Order[]) {
  const [first] = orders
  const areOfOneSeller = orders.every(({ items }) => items[0]?.goods.seller === first?.items[0]?.goods.seller)
  if (!first || orders.length < 2 || !areOfOneSeller || orders.some(({ stage }) => stage !== 'won'))
    throw new Refusal(4117, '没有其他可同捆的商品')
  for (const order of orders) book.idleOrRefuse(order)
  const objection = tooHeavyTogether(orders)
  if (objection) throw objection
  const back = refundText(shareFreight(book, orders))
  const bundled = join(book, 'TK', first, { stage: 'won', madeBy: 'bundling', children: orders })
  if (back) book.sendMessage(bundled, { title: '同捆成功，多付的运费已退回', text: `日本国内运费只收一次，${back}。` })
  return bundled
}

/** Charges the shipping to the warehouse once for orders in one parcel, and refunds the rest. */
function shareFreight(book: Orders, orders: Order[]) {
  let due = billOf(orders.flatMap(({ items }) => items)).shipping
  const dearestFirst = [...orders].sort((a, b) => b.bill.shipping - a.bill.shipping)
  return sumMoney(
    dearestFirst.map((order) => {
      const { bill } = order
      const shipping = Math.min(due, bill.shipping)
      due -= shipping
      order.bill = billOfParts((part) => (part === 'shipping' ? shipping : bill[part]))
      return refundPayment(order, book.shopper, bill.shipping - shipping)
    }),
  )
}

export interface Part {
  items: Omit<OrderItem, 'id'>[]
  bill: Bill
}

/** Divides each charge of a bill in the way that the parts would pay it alone. */
export function divideBill(bill: Bill, parts: Part['items'][]): Bill[] {
  const alone = parts.map((items) => billOf(items.map(asOrdered)))
  return alone.map((_, index) =>
    billOfParts((part) => {
      const worths = alone.map((one) => one[part])
      return proportionalShare(bill[part], sum(worths) ? worths : alone.map(({ goods }) => goods), index)
    }),
  )
}

const withId = ({ complaint, ...item }: Part['items'][number], id: string): OrderItem => ({
  ...item,
  id,
  complaint: complaint && { ...complaint, id },
})

export const numberOfPart = ({ sn }: Order, index: number) => `${sn}-${index + 1}`

/** The storage of the parts ends when that of the whole order would have. */
export function split(book: Orders, order: Order, parts: Part[]) {
  const newOrders = parts.map(({ items, bill }, place) => {
    const due = { ...nothing, paid: bill.total }
    const part = book.add(
      'CX',
      { ...inheritedFields(order), due, bill, stage: 'stored', children: [], madeBy: 'splitting' },
      (id) => items.map((item, index) => withId(item, `${id}${index + 1}`)),
    )
    part.sn = numberOfPart(order, place)
    part.stageStartedAt = order.stageStartedAt
    part.grams = trueWeight(part)
    return part
  })
  divideOwedFees(order, newOrders)
  if (newOrders[0]) newOrders[0].wantsPhoto = order.wantsPhoto
  order.children = newOrders
  order.closeReason = '已拆单'
  setStage(order, 'closed')
  return newOrders
}
