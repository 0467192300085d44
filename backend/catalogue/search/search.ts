import type { SearchOrder } from '../../../src/api/search/sortOptions.ts'
import { priceNow } from '../auctions.ts'
import { isNotBlocked } from '../currentMarket.ts'
import { spreadOut } from '../generators/photos.ts'
import { allGoods, type Goods, visibleGoods } from '../goods.ts'
import { findEntry } from '../lists.ts'
import { isInCategory } from './categories.ts'
import { findMatches, findNearMatches } from './matching.ts'

interface SearchCriteria {
  words?: string
  siteIds?: (string | number)[]
  sellerId?: string
  category?: number
  fits?: (goods: Goods) => boolean
  /** A `SearchOrder`. Any other text leaves the items unsorted. */
  sort?: string
}

const orders: Record<Exclude<SearchOrder, ''>, (a: Goods, b: Goods) => number> = {
  price_asc: (a, b) => priceNow(a) - priceNow(b),
  price_desc: (a, b) => priceNow(b) - priceNow(a),
  modify_newest: (a, b) => b.listedAt - a.listedAt,
  nums_like: (a, b) => b.likes - a.likes,
}

/** Returns a function that checks an item against all conditions except the words. */
function wantedBy({ siteIds, sellerId, category = 0, fits = () => true }: SearchCriteria) {
  const sites = siteIds?.length ? new Set(siteIds.map(String)) : undefined
  return (item: Goods) =>
    (!sites || sites.has(item.siteId)) &&
    (!sellerId || item.seller.id === sellerId) &&
    isInCategory(item, category) &&
    fits(item) &&
    isNotBlocked(item, sellerId)
}

/** Returns the items that are all that is asked. */
export function searchGoods(criteria: SearchCriteria, find = findMatches) {
  const { words = '', sort } = criteria
  const found = find(allGoods().filter(wantedBy(criteria)), words)
  const order = findEntry(orders, sort)
  return order ? found.sort(order) : spreadOut(found)
}

/** Returns similar items if none is all that is asked. */
export function searchForShopper(criteria: SearchCriteria) {
  const exact = searchGoods(criteria)
  const goods = exact.length ? exact : searchGoods(criteria, findNearMatches)
  return { goods, similar: !exact.length && goods.length > 0 }
}

/** The items that are most similar come first: of the same kind, then of the same department. */
export function similarGoods(to: Goods, count: number) {
  const distanceOf = ({ kind }: Goods) => (kind === to.kind ? 0 : kind.department === to.kind.department ? 1 : 2)
  const others = visibleGoods().filter((item) => item !== to)
  return spreadOut(others.sort((a, b) => distanceOf(a) - distanceOf(b))).slice(0, count)
}
