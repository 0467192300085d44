import type { ServiceValues } from '../../../src/api/checkout/serviceKinds.ts'
import { feeTitles } from '../../../src/api/goods/fees.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isAuction, priceNow } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { grouped, sum } from '../lists.ts'
import type { Coupon } from './coupons.ts'
import { domesticShipping, freeShippingFrom, guardFee, includesFee, mailOrderFee, serviceFee } from './fees.ts'
import { servicesPrice } from './services.ts'

export interface PurchaseItem {
  goods: Goods
  count: number
  services: ServiceValues
  /** The agreed price of one piece in yen, if it isn't the current one. */
  price?: number
  /** Whether the seller ships the item with a tracking number. */
  isGuarded?: boolean
  /** The part of the service's fee that the shopper pays: 0.9 for 10% off. */
  feeShare?: number
  servicesShare?: number
  /** Whether the service asks the seller for this price in a message, which costs `messagePrice`. */
  hasMessage?: boolean
}

export const priceOf = ({ goods, price = priceNow(goods) }: PurchaseItem) => price
export const goodsPrice = (items: PurchaseItem[]) => sum(items.map((each) => priceOf(each) * each.count))
export const feeOf = (item: PurchaseItem) => (includesFee(item.goods) ? 0 : serviceFee(priceOf(item), item.feeShare) * item.count)

const servicesFee = ({ services, servicesShare = 1 }: Pick<PurchaseItem, 'services' | 'servicesShare'>) =>
  Math.round(servicesPrice(services) * servicesShare)

export const messagePrice = 200
export const messagesPrice = (items: PurchaseItem[]) => items.filter(({ hasMessage }) => hasMessage).length * messagePrice

/** A seller sends all items in one parcel. */
function sellerShippingFee(ofSeller: PurchaseItem[]) {
  const isShop = ofSeller.every(({ goods }) => goods.seller.isBusiness && !isAuction(goods))
  const isFree = isShop && goodsPrice(ofSeller) >= freeShippingFrom
  const guard = ofSeller.some(({ isGuarded }) => isGuarded) ? guardFee : 0
  return isFree ? 0 : guard + Math.max(...ofSeller.map(({ goods }) => domesticShipping(goods)))
}

export const groupBySeller = <Some extends { goods: Goods }>(items: Some[]) => [...grouped(items, ({ goods }) => goods.seller)]

/** Whether an item can share an order with those of other shoppers. */
export const canShareOrder = ({ siteId, isNew }: Goods) => siteId === siteIds.surugaya && !isNew

/** Each shopper's part of the mail order fee when several share an order, in yen. */
const joinedFee = 100

interface Terms {
  coupon?: Coupon
  isJoined?: boolean
}

/** The part of the price of services that a shopper pays in their first order. */
export const firstOrderShare = 0.9

const charges = ['goods', 'shipping', 'handling', 'fee', 'services'] as const
const parts = [...charges, 'saved'] as const
type BillPart = (typeof parts)[number]
type BillParts = Record<BillPart, number>
export type Bill = BillParts & { total: number }

export const billTitles: Record<keyof Bill, string> = {
  goods: '商品总价',
  shipping: feeTitles.japanShipping,
  handling: '骏河屋通贩手续费',
  fee: '手续费',
  services: '增值服务费',
  saved: '优惠金额',
  total: '订单总额',
}

const billFrom = (amounts: BillParts): Bill => ({
  ...amounts,
  total: sum(charges.map((charge) => amounts[charge])) - amounts.saved,
})

export const billOfParts = (amount: (part: BillPart) => number) =>
  billFrom(Object.fromEntries(parts.map((part) => [part, amount(part)])) as BillParts)

/** Without shipping from Japan. In yen. */
export function billOf(items: PurchaseItem[], { coupon, isJoined }: Terms = {}): Bill {
  const goods = goodsPrice(items)
  const shipping = sum(groupBySeller(items).map(([, ofSeller]) => sellerShippingFee(ofSeller)))
  const byMail = groupBySeller(items.filter(({ goods }) => goods.siteId === siteIds.surugaya))
  const handling = sum(
    byMail.map(([, some]) => (isJoined && some.every((each) => canShareOrder(each.goods)) ? joinedFee : mailOrderFee)),
  )
  const fee = sum(items.map(feeOf))
  const services = sum(items.map(servicesFee)) + messagesPrice(items)
  const saved = coupon ? couponSaving(coupon, items) : 0
  return billFrom({ goods, shipping, handling, fee, services, saved })
}

/** The items that are cheaper in a shared order. There are none if the shop's other items cost its whole fee anyway. */
export function goodsCheaperJoined<Some extends PurchaseItem>(items: Some[]) {
  const isCheaper = billOf(items, { isJoined: true }).total < billOf(items).total
  return isCheaper ? items.filter(({ goods }) => canShareOrder(goods)) : []
}

export function couponSaving({ goesFor, place, minimum, unit, value }: Coupon, items: PurchaseItem[]) {
  const counted = items.filter(({ goods }) => !place || place.id === goods.siteId)
  if (goesFor !== 'goods' || counted.length === 0 || goodsPrice(counted) < minimum) return 0
  const fee = sum(counted.map(feeOf))
  return unit === '折' ? Math.round(fee * (1 - value / 10)) : Math.min(value, goodsPrice(counted))
}
