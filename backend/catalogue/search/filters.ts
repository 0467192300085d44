import type { MadeFilter } from '../../../src/api/search/siteFilters.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isAuction, isOnSale, priceNow } from '../auctions.ts'
import { hasBrand } from '../generators/brands.ts'
import { asNew, colourNames, usedConditions } from '../generators/wording.ts'
import { type Goods, goodsOfSite } from '../goods.ts'
import { findEntry } from '../lists.ts'
import { isShippingFree } from '../prices/fees.ts'
import { canBeAuthenticated } from '../prices/services.ts'
import { sellersOf } from '../sellers.ts'
import { isInCategory } from './categories.ts'
import { findMatches } from './matching.ts'

export const conditions = [...new Set([asNew, ...usedConditions].map(({ nameZh }) => nameZh))].map((label, index) => ({
  value: `state${index}`,
  label,
}))
export const colourOptions = colourNames.map(([name, sub_label, label]) => ({ value: name, label, sub_label, name }))

type Values = Partial<Record<string, string>>
const splitList = (text: string) => text.split(',').filter(Boolean)
const yes = (value: string) => value === '1'

/** The price that the filter compares. For auctions, it is the current bid, or the buy-now price if `unit` is "2". */
const priceToFilter = (goods: Goods, unit?: string) => (unit === '2' ? goods.auction?.buyNowPrice : priceNow(goods))

const partsApart: Record<string, (goods: Goods) => boolean> = {
  /** On this site, new items have their own tab. */
  [siteIds.magi]: ({ isNew }) => isNew,
  [siteIds.toranoana]: ({ kind }) => kind.department.nameZh === '漫画书籍',
}

type Judge = (goods: Goods, value: string, values: Values) => boolean

const isInState: Judge = (goods, value) =>
  conditions.some(({ value: id, label }) => splitList(value).includes(id) && goods.condition.nameZh === label)

const filters = {
  price(goods, value, { price_type }) {
    const [from, to] = value.split(',')
    const price = priceToFilter(goods, price_type)
    return price !== undefined && price >= Number(from || 0) && price <= Number(to || Number.POSITIVE_INFINITY)
  },
  category: (goods, value) => splitList(value).some((path) => isInCategory(goods, Number(path.split('|').at(-1)))),
  vo_cat_id: (goods, value) => splitList(value).some((id) => isInCategory(goods, Number(id))),
  brand: (goods, value) => hasBrand(goods, splitList(value)),
  color: (goods, value) => splitList(value).includes(goods.colour?.[0] ?? ''),
  state: isInState,
  fresh_status: isInState,
  sell_type: (goods, value) =>
    value === 'AUCTION' ? isAuction(goods) : !isAuction(goods) || goods.auction.buyNowPrice !== undefined,
  item_types: (goods, value) => splitList(value).includes(goods.seller.isBusiness ? 'SHOPS' : 'NORMAL'),
  is_official_shop: (goods, value) => yes(value) === (goods.seller === sellersOf(goods.siteId)[0]),
  /** For auctions, `price_type` sets the price that `price` compares instead. */
  price_type: (goods, value) => value !== 'sale' || goods.priceBefore !== undefined,
  authenticate: (goods, value) => yes(value) === canBeAuthenticated(goods),
  discount: (goods, value) => !yes(value) || goods.priceBefore !== undefined,
  free_shipping: (goods, value) => !yes(value) || isShippingFree(goods),
  without: (goods, value) => !findMatches([goods], value).length,
  /** The chosen tab, on sites with a tab for all items and another for some of them. */
  search_type: (goods, value) => !yes(value) || (partsApart[goods.siteId]?.(goods) ?? true),
} satisfies Record<Exclude<MadeFilter, StockFilter>, Judge> & Record<string, Judge>

type StockFilter = 'selling_status' | 'with_sold_out'
export type FilterName = keyof typeof filters | StockFilter

/** Without these filters, only items that can be bought pass. */
function hasWantedStock(goods: Goods, { selling_status, with_sold_out }: Partial<Record<StockFilter, string>>) {
  if (selling_status === '2') return goods.stock === 0
  return isOnSale(goods) || selling_status === '0' || with_sold_out === '1'
}

/** Reads the filters of a request, whose names are in brackets: `filter[price]`. */
export function readFilters(params: object): Values {
  const entries = Object.entries(params).map(([name, value]) => [name.match(/^filter\[(.+)\]$/)?.[1] ?? '', String(value ?? '')])
  return Object.fromEntries(entries.filter(([name, value]) => name && value && value !== ','))
}

export const matchesFilters = (values: Values) => (goods: Goods) =>
  hasWantedStock(goods, values) &&
  Object.entries(values).every(([name, value = '']) => findEntry<Judge>(filters, name)?.(goods, value, values) ?? true)

/** Returns a function that checks whether a filter is useful on a site: some of its items pass, but not all. */
export function createUsefulnessCheck(siteId: string) {
  const onSale = goodsOfSite(siteId).filter(matchesFilters({}))
  return (name: FilterName, value: string) => {
    const passesToo = matchesFilters({ [name]: value })
    return onSale.some(passesToo) && !onSale.every(passesToo)
  }
}
