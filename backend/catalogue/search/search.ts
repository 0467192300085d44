import type { SearchOrder } from '../../../src/api/search/sortOptions.ts'
import { priceNow } from '../auctions.ts'
import { isWelcome } from '../currentMarket.ts'
import { apart } from '../generators/photos.ts'
import { allGoods, type Goods, goodsOnShow } from '../goods.ts'
import { entryNamed } from '../lists.ts'
import { isInCategory } from './categories.ts'
import { bestMatches } from './matching.ts'

interface Wanted {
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
function wantedBy({ siteIds, sellerId, category = 0, fits = () => true }: Wanted) {
  const sites = siteIds?.length ? new Set(siteIds.map(String)) : undefined
  return (item: Goods) =>
    (!sites || sites.has(item.siteId)) &&
    (!sellerId || item.seller.id === sellerId) &&
    isInCategory(item, category) &&
    fits(item) &&
    isWelcome(item, sellerId)
}

const screenful = 8

export function searchGoods(wanted: Wanted) {
  const { words = '', sort } = wanted
  const candidates = allGoods().filter(wantedBy(wanted))
  const groups = words.trim() ? bestMatches(candidates, words) : [candidates]
  const order = entryNamed(orders, sort)
  if (!order) return groups.flatMap((group) => apart(group))
  // Red dresses, sorted by price, have no others among them unless there are only a few.
  const best: Goods[] = []
  for (const group of groups) if (best.length < screenful) best.push(...group)
  return best.sort(order)
}

/** A search should find this many items, so that there is more than one page. */
const enough = 41

/** Searches for a shopper. If few items match, similar ones follow, except in sorted results. */
export function searchForShopper(wanted: Wanted) {
  const found = searchGoods(wanted)
  const { words = '', sort } = wanted
  if (!words.trim() || sort || !found.length || found.length >= enough) return found
  const kinds = new Set(found.map(({ kind }) => kind))
  const departments = new Set(found.map(({ kind }) => kind.department))
  const others = searchGoods({ ...wanted, words: '' }).filter(({ kind }) => departments.has(kind.department))
  others.sort((a, b) => Number(kinds.has(b.kind)) - Number(kinds.has(a.kind)))
  return [...new Set([...found, ...others])].slice(0, enough)
}

export function similarGoods(to: Goods, count: number) {
  const goods = goodsOnShow()
  const sameKind = goods.filter((item) => item !== to && item.kind === to.kind)
  const sameDepartment = goods.filter((item) => item.kind !== to.kind && item.kind.department === to.kind.department)
  return [...apart(sameKind), ...apart(sameDepartment)].slice(0, count)
}
