import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isAuction } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { offText } from '../membership/privileges.ts'
import { randomFrom } from '../random.ts'
import { findSite } from '../sites.ts'

/** The service's fee for buying an item: so many percent of its price, and so many yen at least. */
export const feePercent = 5
export const minFee = 200

/** What the service takes for buying goods of that price, in yen. Members of high levels pay only a share of it. */
export const serviceFee = (price: number, share = 1) =>
  Math.round(Math.max(minFee, Math.round((price * feePercent) / 1000) * 10) * share)

/** The words that tell how the service's fee is worked out. */
export const usualFee = `商品价格的${feePercent}%，每件最低${minFee}日元`
/** Explains the service's fee to a member, who may pay less of it. */
export const feeRule = (share = 1) => `手续费为${usualFee}${share < 1 ? `，再享${offText(Math.round(share * 100))}` : ''}。`

/** Whether the price of an item already includes the service's fee. It does on one site, and for a few goods elsewhere. */
export const includesFee = ({ siteId, hasFeeInPrice }: Goods) => siteId === siteIds.snkrdunk || hasFeeInPrice === true

/** The sum from which on shops send a purchase to the warehouse for free, in yen. It doesn't count for auctions. */
export const freeShippingFrom = 12_000

/** Some sellers promise in the name of their goods to send them for free. */
const promisesFreeShipping = ({ nameZh }: Goods) => /[免含]日本运费/.test(nameZh)

/**
 * Whether the shopper pays the freight to the warehouse only together with that of the parcel home. That is so where nobody knows it
 * before: for goods that were named by a link, and for sellers who have several ways to send them.
 */
export const paysShippingLater = ({ page, hasOpenShipping }: Goods) => Boolean(page || hasOpenShipping)

/** The freight to the warehouse that each seller takes where it is paid later, in yen. */
export const laterShipping = 480

/** What the seller takes at once for sending goods to the warehouse in Japan, in yen. Most private sellers send for free. */
export function domesticShipping(goods: Goods) {
  if (paysShippingLater(goods) || promisesFreeShipping(goods)) return 0
  const random = randomFrom(`shipping ${goods.variantOf?.pid ?? goods.pid}`)
  if (isAuction(goods)) return random.oneOf([0, 520, 750, 980])
  if (goods.seller.isBusiness && goods.price >= freeShippingFrom) return 0
  return findSite(goods.siteId)?.isSecondHand ? 0 : random.oneOf([0, 0, 0, 480, 660])
}

export const isShippingFree = (goods: Goods) => !paysShippingLater(goods) && !domesticShipping(goods)

/** What it costs in addition to have goods travel protected to the warehouse, in yen. Only bidders can choose that. */
export const guardFee = 200

/** What this shop takes for each order by mail, in yen. */
export const mailOrderFee = 380

/** From this price on, in yen, customs want to know who buys an item. */
export const identityFrom = 30_000
