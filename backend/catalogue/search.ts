import { priceNow } from './auctions.ts'
import { isInCategory } from './categories.ts'
import { type Goods, goods } from './goods.ts'

export interface Wanted {
  /** Japanese or Chinese. Goods must have each of the words that blanks part. */
  words?: string
  siteIds?: (string | number)[]
  sellerId?: string
  category?: number
  /** In yen. */
  minPrice?: number
  maxPrice?: number
  withSoldOut?: boolean
  isNew?: boolean
  /** As the sort options send it: price_asc, price_desc, modify_newest, nums_like, or nothing. */
  sort?: string
}

const orders: Record<string, (a: Goods, b: Goods) => number> = {
  price_asc: (a, b) => priceNow(a) - priceNow(b),
  price_desc: (a, b) => priceNow(b) - priceNow(a),
  modify_newest: (a, b) => b.listedAt - a.listedAt,
  nums_like: (a, b) => b.likes - a.likes,
}

const texts = new WeakMap<Goods, string>()
function textOf(item: Goods) {
  const { name, nameZh, kind } = item
  const known = texts.get(item)
  if (known) return known
  const text = [name, nameZh, kind.name, kind.nameZh, kind.department.name, kind.department.nameZh].join(' ').toLowerCase()
  texts.set(item, text)
  return text
}

/** All goods that fit, in the order asked for. */
export function searchGoods({ words = '', siteIds, sellerId, category = 0, minPrice, maxPrice, ...wanted }: Wanted) {
  const parts = words
    .toLowerCase()
    .split(/[\s　]+/)
    .filter(Boolean)
  const sites = siteIds?.length ? new Set(siteIds.map(String)) : undefined
  const found = goods.filter(
    (item) =>
      (!sites || sites.has(item.siteId)) &&
      (!sellerId || item.seller.id === sellerId) &&
      isInCategory(item, category) &&
      (minPrice === undefined || priceNow(item) >= minPrice) &&
      (maxPrice === undefined || priceNow(item) <= maxPrice) &&
      (wanted.withSoldOut !== false || item.stock > 0) &&
      (wanted.isNew === undefined || item.isNew === wanted.isNew) &&
      parts.every((part) => textOf(item).includes(part)),
  )
  const order = orders[wanted.sort ?? '']
  return order ? found.sort(order) : found
}

/** Goods that go with one: of its kind, then of its department, its own listing left out. */
export function similarGoods(to: Goods, count = 20) {
  const sameKind = goods.filter((item) => item !== to && item.kind === to.kind)
  const sameDepartment = goods.filter((item) => item.kind !== to.kind && item.kind.department === to.kind.department)
  return [...sameKind, ...sameDepartment].slice(0, count)
}

/** One page of a list, counted from 1. */
export const pageOf = <Item>(list: Item[], page: string | number | undefined, size = 20) => {
  const first = (Math.max(1, Number(page) || 1) - 1) * size
  return { list: list.slice(first, first + size), hasMore: first + size < list.length }
}
