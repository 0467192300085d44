import type { ServiceValues } from '../../../src/api/checkout/serviceKinds.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isAuction, priceNow } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { sum } from '../lists.ts'
import type { Seller } from '../sellers.ts'
import type { Coupon } from './coupons.ts'
import { domesticShipping, freeShippingFrom, guardFee, includesFee, mailOrderFee, serviceFee } from './fees.ts'
import { servicesPrice } from './services.ts'

/** Some pieces of one item that a shopper buys, and the services that they want for them. */
export interface Bought {
  goods: Goods
  count: number
  services: ServiceValues
  /** The agreed price of one piece, in yen, where it differs from the seller's present one. */
  price?: number
  /** Whether the goods travel protected to the warehouse. */
  isGuarded?: boolean
  /** The part of the service's fee that the shopper pays: 0.9 saves a tenth. */
  feeShare?: number
  /** The part of the warehouse's prices that the shopper pays for its services. */
  servicesShare?: number
  /** Whether a message asks the seller for this price. The shopper pays for it. */
  hasMessage?: boolean
}

export const priceOf = ({ goods, price = priceNow(goods) }: Bought) => price
export const goodsPrice = (bought: Bought[]) => sum(bought.map((each) => priceOf(each) * each.count))
export const feeOf = (bought: Bought) =>
  includesFee(bought.goods) ? 0 : serviceFee(priceOf(bought), bought.feeShare) * bought.count

/** What the warehouse's services for an item cost, in yen. */
const servicesDue = ({ services, servicesShare = 1 }: Pick<Bought, 'services' | 'servicesShare'>) =>
  Math.round(servicesPrice(services) * servicesShare)

/** What a message to a seller costs, in yen. */
export const messagePrice = 200
export const messagesPrice = (bought: Bought[]) => bought.filter(({ hasMessage }) => hasMessage).length * messagePrice

/** What one seller takes for sending all their goods in one parcel. */
function shippingBy(ofSeller: Bought[]) {
  const isShop = ofSeller.every(({ goods }) => goods.seller.isBusiness && !isAuction(goods))
  const isFree = isShop && goodsPrice(ofSeller) >= freeShippingFrom
  const guard = ofSeller.some(({ isGuarded }) => isGuarded) ? guardFee : 0
  return isFree ? 0 : guard + Math.max(...ofSeller.map(({ goods }) => domesticShipping(goods)))
}

/** Groups goods by their sellers, in the order in which the sellers first appear. */
export function bySeller<Some extends { goods: Goods }>(bought: Some[]) {
  const lists = new Map<Seller, Some[]>()
  for (const each of bought) {
    const { seller } = each.goods
    lists.set(seller, [...(lists.get(seller) ?? []), each])
  }
  return [...lists]
}

/** Whether an item can be bought together with those of other shoppers: used goods of 骏河屋 can. */
export const canJoin = ({ siteId, isNew }: Goods) => siteId === siteIds.surugaya && !isNew

/** What each shopper pays of the shop's fee for an order by mail, when several share it. */
const joinedFee = 100

interface Terms {
  coupon?: Coupon
  /** Whether goods are bought together with those of other shoppers, where that is possible. */
  isJoined?: boolean
}

/** The part of the price of services that a shopper pays with their first order. */
export const firstOrderShare = 0.9

/** The charges that a bill for goods can have. */
const charges = ['goods', 'shipping', 'handling', 'fee', 'services'] as const
/** What a bill is made up of, in yen: its charges, and what a coupon takes off them. */
const parts = [...charges, 'saved'] as const
type BillPart = (typeof parts)[number]
type BillParts = Record<BillPart, number>
export type Bill = BillParts & { total: number }

/** What shoppers read beside each amount, on every page for which the back end names it. */
export const billTitles: Record<keyof Bill, string> = {
  goods: '商品总价',
  shipping: '日本国内运费',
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

/** Makes a bill out of others: `amount` says what each part of it comes to. */
export const billOfParts = (amount: (part: BillPart) => number) =>
  billFrom(Object.fromEntries(parts.map((part) => [part, amount(part)])) as BillParts)

/** What buying goods costs before they leave Japan. */
export function billOf(bought: Bought[], { coupon, isJoined }: Terms = {}): Bill {
  const goods = goodsPrice(bought)
  const shipping = sum(bySeller(bought).map(([, ofSeller]) => shippingBy(ofSeller)))
  const byMail = bySeller(bought.filter(({ goods }) => goods.siteId === siteIds.surugaya))
  const handling = sum(
    byMail.map(([, some]) => (isJoined && some.every((each) => canJoin(each.goods)) ? joinedFee : mailOrderFee)),
  )
  const fee = sum(bought.map(feeOf))
  const services = sum(bought.map(servicesDue)) + messagesPrice(bought)
  const saved = coupon ? savedBy(coupon, bought) : 0
  return billFrom({ goods, shipping, handling, fee, services, saved })
}

/**
 * The goods for which buying together with other shoppers is cheaper. There are none where the shop's other
 * goods cost its whole fee anyway.
 */
export function joinableOf<Some extends Bought>(bought: Some[]) {
  const isCheaper = billOf(bought, { isJoined: true }).total < billOf(bought).total
  return isCheaper ? bought.filter(({ goods }) => canJoin(goods)) : []
}

/** What a coupon takes off a purchase, in yen. Some count on one site only, and those in percent go for the service's fee. */
export function savedBy({ goesFor, place, minimum, unit, value }: Coupon, bought: Bought[]) {
  const counted = bought.filter(({ goods }) => !place || place.id === goods.siteId)
  if (goesFor !== 'goods' || counted.length === 0 || goodsPrice(counted) < minimum) return 0
  const fee = sum(counted.map(feeOf))
  return unit === '折' ? Math.round(fee * (1 - value / 10)) : Math.min(value, goodsPrice(counted))
}
