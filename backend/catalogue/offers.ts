import { isAuction } from './auctions.ts'
import { allGoods, type Goods, isOnShow } from './goods.ts'

export const otherOffersOf = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.siteId === one.siteId && other.product === one.product && isOnShow(other))
    .sort((a, b) => a.price - b.price)

/** Without auctions, since their final price is unknown. */
export const usedOffersOf = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.product === one.product && !other.isNew && !isAuction(other) && isOnShow(other))
    .sort((a, b) => a.price - b.price)
