import { isAuction, priceNow } from '../auctions.ts'
import { allGoods, type Goods, goodsOnShow, isOnShow } from '../goods.ts'
import { isWelcome } from '../here.ts'
import { entryNamed } from '../lists.ts'
import { apart } from '../making/photos.ts'
import { souvenirsOf } from '../making/souvenirs.ts'
import { isInCategory } from './categories.ts'
import { bestMatches } from './matching.ts'

interface Wanted {
  /** Japanese, Chinese or both. Goods must have each of the words that blanks part; the next best are found where none has. */
  words?: string
  siteIds?: (string | number)[]
  sellerId?: string
  category?: number
  /** A condition beside the keyword and the filters. */
  fits?: (goods: Goods) => boolean
  /** One of `SearchOrder`, as far as whoever asks keeps to what is offered. */
  sort?: string
}

const orders = {
  price_asc: (a, b) => priceNow(a) - priceNow(b),
  price_desc: (a, b) => priceNow(b) - priceNow(a),
  modify_newest: (a, b) => b.listedAt - a.listedAt,
  nums_like: (a, b) => b.likes - a.likes,
} satisfies Record<string, (a: Goods, b: Goods) => number>
/** How a search can be sorted. Unsorted, it begins with what fits best. */
export type SearchOrder = keyof typeof orders | ''

function sorted(found: Goods[], sort?: string) {
  const order = entryNamed(orders, sort)
  return order ? found.sort(order) : apart(found)
}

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

/** All goods that fit, in the order asked for. */
export function searchGoods(wanted: Wanted) {
  const candidates = allGoods().filter(wantedBy(wanted))
  return sorted(wanted.words?.trim() ? bestMatches(candidates, wanted.words) : candidates, wanted.sort)
}

/** So many a search should find, for more than one page. */
const enough = 41

/**
 * What a shopper's search finds: after the few that fit, what goes with them, and souvenirs of a word that nothing bears. Who sorts wants
 * just the thing itself.
 */
export function searchForShopper(wanted: Wanted) {
  const found = searchGoods(wanted)
  const { words = '', sort } = wanted
  if (!words.trim() || found.length >= enough || (sort && found.length)) return found
  if (!found.length) return sorted(souvenirsOf(words.trim()).filter(wantedBy(wanted)), sort)
  const kinds = new Set(found.map(({ kind }) => kind))
  const departments = new Set(found.map(({ kind }) => kind.department))
  const others = searchGoods({ ...wanted, words: '' }).filter((item) => !found.includes(item))
  const related = [
    ...others.filter(({ kind }) => kinds.has(kind)),
    ...others.filter(({ kind }) => !kinds.has(kind) && departments.has(kind.department)),
  ]
  return [...found, ...related.slice(0, enough - found.length)]
}

/** Goods that go with one: of its kind, then of its department, its own listing left out. */
export function similarGoods(to: Goods, count = 20) {
  const goods = goodsOnShow()
  const sameKind = goods.filter((item) => item !== to && item.kind === to.kind)
  const sameDepartment = goods.filter((item) => item.kind !== to.kind && item.kind.department === to.kind.department)
  return [...sameKind, ...sameDepartment].slice(0, count)
}

/** Other offers of an article on its site, the cheapest first. */
export const othersWith = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.siteId === one.siteId && other.item === one.item && isOnShow(other))
    .sort((a, b) => a.price - b.price)

/** Second-hand offers of an article on any site, the cheapest first. Auctions are left out, since nobody knows yet what they will cost. */
export const usedOffersOf = (one: Goods) =>
  allGoods()
    .filter((other) => other !== one && other.item === one.item && !other.isNew && !isAuction(other) && isOnShow(other))
    .sort((a, b) => a.price - b.price)
