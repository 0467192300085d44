import type { ServiceValues } from '../../../src/api/checkout/serviceKinds.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isAuction, priceNow } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { grouped, sum } from '../lists.ts'
import type { Coupon } from './coupons.ts'
import { domesticShipping, freeShippingFrom, guardFee, includesFee, mailOrderFee, serviceFee } from './fees.ts'
import { servicesPrice } from './services.ts'

export interface Bought {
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

export const priceOf = ({ goods, price = priceNow(goods) }: Bought) => price
export const goodsPrice = (bought: Bought[]) => sum(bought.map((each) => priceOf(each) * each.count))
export const feeOf = (bought: Bought) =>
  includesFee(bought.goods) ? 0 : serviceFee(priceOf(bought), bought.feeShare) * bought.count

const servicesFee = ({ services, servicesShare = 1 }: Pick<Bought, 'services' | 'servicesShare'>) =>
  Math.round(servicesPrice(services) * servicesShare)

export const messagePrice = 200
export const messagesPrice = (bought: Bought[]) => bought.filter(({ hasMessage }) => hasMessage).length * messagePrice

/** A seller sends all items in one parcel. */
function sellerShippingFee(ofSeller: Bought[]) {
  const isShop = ofSeller.every(({ goods }) => goods.seller.isBusiness && !isAuction(goods))
  const isFree = isShop && goodsPrice(ofSeller) >= freeShippingFrom
  const guard = ofSeller.some(({ isGuarded }) => isGuarded) ? guardFee : 0
  return isFree ? 0 : guard + Math.max(...ofSeller.map(({ goods }) => domesticShipping(goods)))
}

export const groupBySeller = <Some extends { goods: Goods }>(bought: Some[]) => [...grouped(bought, ({ goods }) => goods.seller)]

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

export const billOfParts = (amount: (part: BillPart) => number) =>
  billFrom(Object.fromEntries(parts.map((part) => [part, amount(part)])) as BillParts)

/** Without shipping from Japan. In yen. */
export function billOf(bought: Bought[], { coupon, isJoined }: Terms = {}): Bill {
  const goods = goodsPrice(bought)
  const shipping = sum(groupBySeller(bought).map(([, ofSeller]) => sellerShippingFee(ofSeller)))
  const byMail = groupBySeller(bought.filter(({ goods }) => goods.siteId === siteIds.surugaya))
  const handling = sum(
    byMail.map(([, some]) => (isJoined && some.every((each) => canShareOrder(each.goods)) ? joinedFee : mailOrderFee)),
  )
  const fee = sum(bought.map(feeOf))
  const services = sum(bought.map(servicesFee)) + messagesPrice(bought)
  const saved = coupon ? couponSaving(coupon, bought) : 0
  return billFrom({ goods, shipping, handling, fee, services, saved })
}

/** The items that are cheaper in a shared order. There are none if the shop's other items cost its whole fee anyway. */
export function goodsCheaperJoined<Some extends Bought>(bought: Some[]) {
  const isCheaper = billOf(bought, { isJoined: true }).total < billOf(bought).total
  return isCheaper ? bought.filter(({ goods }) => canShareOrder(goods)) : []
}

export function couponSaving({ goesFor, place, minimum, unit, value }: Coupon, bought: Bought[]) {
  const counted = bought.filter(({ goods }) => !place || place.id === goods.siteId)
  if (goesFor !== 'goods' || counted.length === 0 || goodsPrice(counted) < minimum) return 0
  const fee = sum(counted.map(feeOf))
  return unit === '折' ? Math.round(fee * (1 - value / 10)) : Math.min(value, goodsPrice(counted))
}
