import { isAuction, onSaleSince } from './auctions.ts'
import { spreadOut } from './generators/photos.ts'
import { allGoods, type Goods, isVisible, visibleGoods } from './goods.ts'

export const otherOffersOf = (goods: Goods) =>
  allGoods()
    .filter((other) => other !== goods && other.siteId === goods.siteId && other.product === goods.product && isVisible(other))
    .sort((a, b) => a.price - b.price)

/** Without auctions, since their final price is unknown. */
export const usedOffersOf = (goods: Goods) =>
  allGoods()
    .filter(
      (other) => other !== goods && other.product === goods.product && !other.isNew && !isAuction(other) && isVisible(other),
    )
    .sort((a, b) => a.price - b.price)

/** The items that lists of a site begin with: those that have come on sale last. */
export const latestGoodsOf = (site: string) =>
  spreadOut(
    visibleGoods()
      .filter(({ siteId }) => siteId === site)
      .sort((a, b) => onSaleSince(b) - onSaleSince(a)),
  )
