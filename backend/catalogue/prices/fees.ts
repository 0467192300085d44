import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isAuction } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { discountText } from '../membership/privileges.ts'
import { randomFrom } from '../random.ts'
import { findSite } from '../sites.ts'

/** The service's fee is this percentage of the item's price, but at least `minFee` yen. */
export const feePercent = 5
export const minFee = 200

/** For one piece, in yen. Members of high levels pay only a share of it. */
export const serviceFee = (price: number, share = 1) => Math.round(Math.max(minFee, (price * feePercent) / 100) * share)

export const usualFee = `商品价格的${feePercent}%，每件最低${minFee}日元`
export const feeRule = (share = 1) => `手续费为${usualFee}${share < 1 ? `，再享${discountText(Math.round(share * 100))}` : ''}。`

export const includesFee = ({ siteId, hasFeeInPrice }: Goods) => siteId === siteIds.snkrdunk || hasFeeInPrice === true

/** From this amount on, in yen, shops ship to the warehouse for free. Doesn't apply to auctions. */
export const freeShippingFrom = 12_000

const promisesFreeShipping = ({ nameZh }: Goods) => /[免含]日本运费/.test(nameZh)

/**
 * Whether the shopper pays the freight to the warehouse later, with that of the parcel. It is unknown before for items that were
 * requested by link, and for sellers who choose the shipping after the purchase.
 */
export const paysShippingLater = ({ page, hasOpenShipping }: Goods) => Boolean(page || hasOpenShipping)

/** Each seller's freight to the warehouse if it is paid later, in yen. */
export const laterShipping = 480

/** The freight to the warehouse that is paid with the order, in yen. 0 if it is free or paid later. */
export function domesticShipping(goods: Goods) {
  if (paysShippingLater(goods) || promisesFreeShipping(goods)) return 0
  const random = randomFrom(`shipping ${goods.variantOf?.pid ?? goods.pid}`)
  if (isAuction(goods)) return random.oneOf([0, 520, 750, 980])
  if (goods.seller.isBusiness && goods.price >= freeShippingFrom) return 0
  return findSite(goods.siteId)?.isSecondHand ? 0 : random.oneOf([0, 0, 0, 480, 660])
}

export const isShippingFree = (goods: Goods) => !paysShippingLater(goods) && !domesticShipping(goods)

/** The extra price of shipping to the warehouse with a tracking number, in yen. Only bidders can choose that. */
export const guardFee = 200

/** The fee of 骏河屋 for each mail order, in yen. */
export const mailOrderFee = 380

/** From this price on, in yen, customs ask for the identity of an item's buyer. */
export const identityFrom = 30_000
