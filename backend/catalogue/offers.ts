import { isAuction, onSaleSince } from './auctions.ts'
import { spreadOut } from './generators/photos.ts'
import { allGoods, type Goods, isVisible, visibleGoods } from './goods.ts'

export const otherOffersOf = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.siteId === one.siteId && other.product === one.product && isVisible(other))
    .sort((a, b) => a.price - b.price)

/** Without auctions, since their final price is unknown. */
export const usedOffersOf = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.product === one.product && !other.isNew && !isAuction(other) && isVisible(other))
    .sort((a, b) => a.price - b.price)

/** The items that lists of a site begin with: those that have come on sale last. */
export const latestAt = (site: string) =>
  spreadOut(
    visibleGoods()
      .filter(({ siteId }) => siteId === site)
      .sort((a, b) => onSaleSince(b) - onSaleSince(a)),
  )
