import { isAuction, priceNow } from '../auctions.ts'
import { isWelcome } from '../currentMarket.ts'
import { apart } from '../generators/photos.ts'
import { allGoods, type Goods, goodsOnShow, isOnShow } from '../goods.ts'
import { entryNamed } from '../lists.ts'
import { isInCategory } from './categories.ts'
import { bestMatches } from './matching.ts'

interface Wanted {
  /** What somebody has typed. It finds the things that it is about, those first that have most of its other words. */
  words?: string
  siteIds?: (string | number)[]
  sellerId?: string
  category?: number
  /** A further condition for the goods, besides the words and the filters. */
  fits?: (goods: Goods) => boolean
  /** One of `SearchOrder`. An unknown text leaves the goods unsorted. */
  sort?: string
}

const orders = {
  price_asc: (a, b) => priceNow(a) - priceNow(b),
  price_desc: (a, b) => priceNow(b) - priceNow(a),
  modify_newest: (a, b) => b.listedAt - a.listedAt,
  nums_like: (a, b) => b.likes - a.likes,
} satisfies Record<string, (a: Goods, b: Goods) => number>
/** The ways to sort the goods that a search has found. Unsorted, those that fit best come first. */
export type SearchOrder = keyof typeof orders | ''

/** Whether goods are what somebody wants, words aside. */
function wantedBy({ siteIds, sellerId, category = 0, fits = () => true }: Wanted) {
  const sites = siteIds?.length ? new Set(siteIds.map(String)) : undefined
  return (item: Goods) =>
    (!sites || sites.has(item.siteId)) &&
    (!sellerId || item.seller.id === sellerId) &&
    isInCategory(item, category) &&
    fits(item) &&
    isWelcome(item, sellerId)
}

/** How many goods a shopper sees at once. */
const screenful = 8

/** All goods that meet the conditions of a search, sorted as it wants. */
export function searchGoods(wanted: Wanted) {
  const { words = '', sort } = wanted
  const candidates = allGoods().filter(wantedBy(wanted))
  const groups = words.trim() ? bestMatches(candidates, words) : [candidates]
  const order = entryNamed(orders, sort)
  if (!order) return groups.flatMap((group) => apart(group))
  // Who sorts red dresses by price wants no others among them, unless there are few red ones.
  const best: Goods[] = []
  for (const group of groups) if (best.length < screenful) best.push(...group)
  return best.sort(order)
}

/** How many goods a search should find, so that there is more than one page. */
const enough = 41

/** Searches for a shopper. Where few goods match, similar ones follow, unless the shopper sorts. */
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

/** Goods that go with one: of its kind, then of its department, its own listing left out. */
export function similarGoods(to: Goods, count: number) {
  const goods = goodsOnShow()
  const sameKind = goods.filter((item) => item !== to && item.kind === to.kind)
  const sameDepartment = goods.filter((item) => item.kind !== to.kind && item.kind.department === to.kind.department)
  return [...apart(sameKind), ...apart(sameDepartment)].slice(0, count)
}

/** Other offers of a product on its site, the cheapest first. */
export const othersWith = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.siteId === one.siteId && other.product === one.product && isOnShow(other))
    .sort((a, b) => a.price - b.price)

/** Second-hand offers of a product on any site, the cheapest first. Auctions are left out, since nobody knows yet what they will cost. */
export const usedOffersOf = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.product === one.product && !other.isNew && !isAuction(other) && isOnShow(other))
    .sort((a, b) => a.price - b.price)
