import type { ServiceValues } from '../../src/api/services.ts'
import { priceNow } from './auctions.ts'
import type { Coupon } from './coupons.ts'
import { domesticShipping, serviceFee } from './detail/fees.ts'
import type { Goods } from './goods.ts'
import type { Seller } from './sellers.ts'
import { servicesPrice } from './services.ts'

/** So many pieces of one goods, and what the warehouse is to do with them. */
export interface Bought {
  goods: Goods
  count: number
  services: ServiceValues
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

export const goodsPrice = (bought: Bought[]) => sum(bought.map(({ goods, count }) => priceNow(goods) * count))
export const feeOf = ({ goods, count }: Bought) => serviceFee(priceNow(goods)) * count

/** Shops send a large purchase to the warehouse for free. In yen. */
export const freeShippingFrom = 12_000

/** What one seller takes for sending it all in one parcel. */
function shippingBy(ofSeller: Bought[]) {
  const isFree = ofSeller[0]?.goods.seller.isBusiness && goodsPrice(ofSeller) >= freeShippingFrom
  return isFree ? 0 : Math.max(...ofSeller.map(({ goods }) => domesticShipping(goods)))
}

/** One list for each seller, in the order in which they first come. */
export function bySeller<Some extends { goods: Goods }>(bought: Some[]) {
  const lists = new Map<Seller, Some[]>()
  for (const each of bought) {
    const { seller } = each.goods
    lists.set(seller, [...(lists.get(seller) ?? []), each])
  }
  return [...lists]
}

/** What buying goods costs before they leave Japan, in yen. */
export function billOf(bought: Bought[], coupon?: Coupon) {
  const goods = goodsPrice(bought)
  const shipping = sum(bySeller(bought).map(([, ofSeller]) => shippingBy(ofSeller)))
  const fee = sum(bought.map(feeOf))
  const services = sum(bought.map((each) => servicesPrice(each.services)))
  const saved = coupon ? savedBy(coupon, bought) : 0
  return { goods, shipping, fee, services, saved, total: goods + shipping + fee + services - saved }
}

/** What a coupon takes off a purchase, in yen. Some count on one site only, and those in percent go for the service's fee. */
export function savedBy({ goesFor, place, minimum, unit, value }: Coupon, bought: Bought[]) {
  const counted = bought.filter(({ goods }) => !place || place.id === goods.siteId)
  if (goesFor !== 'goods' || counted.length === 0 || goodsPrice(counted) < minimum) return 0
  const fee = sum(counted.map(feeOf))
  return unit === '折' ? Math.round(fee * (1 - value / 10)) : Math.min(value, goodsPrice(counted))
}
