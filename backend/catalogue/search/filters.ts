import type { MadeFilter } from '../../../src/api/search/siteFilters.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { isAuction, isOnSale, priceNow } from '../auctions.ts'
import { hasBrand } from '../generators/brands.ts'
import { asNew, colourNames, usedConditions } from '../generators/wording.ts'
import { type Goods, goodsOfSite } from '../goods.ts'
import { entryNamed } from '../lists.ts'
import { isShippingFree } from '../prices/fees.ts'
import { canBeAuthenticated } from '../prices/services.ts'
import { sellersOf } from '../sellers.ts'
import { isInCategory } from './categories.ts'
import { isAbout } from './matching.ts'

/** What sellers say of the state of their goods. */
export const conditions = [...new Set([asNew, ...usedConditions].map(({ nameZh }) => nameZh))].map((label, place) => ({
  value: `state${place}`,
  label,
}))
export const colourOptions = colourNames.map(([name, sub_label, label]) => ({ value: name, label, sub_label, name }))

type Values = Partial<Record<string, string>>
const listed = (text: string) => text.split(',').filter(Boolean)
const yes = (value: string) => value === '1'

/** The price that the shopper wants to filter by. In an auction that is the present bid or, with the unit "2", the buy-now price. */
const priceMeant = (goods: Goods, unit?: string) => (unit === '2' ? goods.auction?.buyNowPrice : priceNow(goods))

const partsApart: Record<string, (goods: Goods) => boolean> = {
  /** On this site, new goods have a tab of their own. */
  [siteIds.magi]: ({ isNew }) => isNew,
  [siteIds.toranoana]: ({ kind }) => kind.department.nameZh === '漫画书籍',
}

type Judge = (goods: Goods, value: string, values: Values) => boolean

const isInState: Judge = (goods, value) =>
  conditions.some(({ value: id, label }) => listed(value).includes(id) && goods.condition.nameZh === label)

/** Each filter by its name. It says whether an item has the chosen value. */
const filters = {
  price(goods, value, { price_type }) {
    const [from, to] = value.split(',')
    const price = priceMeant(goods, price_type)
    return price !== undefined && price >= Number(from || 0) && price <= Number(to || Number.POSITIVE_INFINITY)
  },
  category: (goods, value) => listed(value).some((path) => isInCategory(goods, Number(path.split('|').at(-1)))),
  vo_cat_id: (goods, value) => listed(value).some((id) => isInCategory(goods, Number(id))),
  brand: (goods, value) => hasBrand(goods, listed(value)),
  color: (goods, value) => listed(value).includes(goods.colour?.[0] ?? ''),
  state: isInState,
  fresh_status: isInState,
  sell_type: (goods, value) =>
    value === 'AUCTION' ? isAuction(goods) : !isAuction(goods) || goods.auction.buyNowPrice !== undefined,
  item_types: (goods, value) => listed(value).includes(goods.seller.isBusiness ? 'SHOPS' : 'NORMAL'),
  is_official_shop: (goods, value) => yes(value) === (goods.seller === sellersOf(goods.siteId)[0]),
  /** For auctions, `price_type` says instead which price is meant by `price`. */
  price_type: (goods, value) => value !== 'sale' || goods.priceBefore !== undefined,
  authenticate: (goods, value) => yes(value) === canBeAuthenticated(goods),
  discount: (goods, value) => !yes(value) || goods.priceBefore !== undefined,
  free_shipping: (goods, value) => !yes(value) || isShippingFree(goods),
  without: (goods, value) => !isAbout(goods, value),
  /** The tab that is chosen, on sites that have one for all goods and one for some of them. */
  search_type: (goods, value) => !yes(value) || (partsApart[goods.siteId]?.(goods) ?? true),
} satisfies Record<Exclude<MadeFilter, StockFilter>, Judge> & Record<string, Judge>

type StockFilter = 'selling_status' | 'with_sold_out'
/** The filters that a search may offer. Only those that are applied to goods can have such a name. */
export type FilterName = keyof typeof filters | StockFilter

/** Whether an item has the wanted stock. Without a wish, only goods that can be bought count. */
function hasWantedStock(goods: Goods, { selling_status, with_sold_out }: Partial<Record<StockFilter, string>>) {
  if (selling_status === '2') return goods.stock === 0
  return isOnSale(goods) || selling_status === '0' || with_sold_out === '1'
}

/** Reads the filters of a request, which may stand in brackets: `filter[price]`. */
export function readFilters(params: object): Values {
  const entries = Object.entries(params).map(([name, value]) => [name.match(/^filter\[(.+)\]$/)?.[1] ?? '', String(value ?? '')])
  return Object.fromEntries(entries.filter(([name, value]) => name && value && value !== ','))
}

export const passes = (values: Values) => (goods: Goods) =>
  hasWantedStock(goods, values) &&
  Object.entries(values).every(([name, value = '']) => entryNamed<Judge>(filters, name)?.(goods, value, values) ?? true)

/** Tells which filters are worth offering on a site: those that some of its goods pass, but not all. */
export function narrowingOn(siteId: string) {
  const onSale = goodsOfSite(siteId).filter(passes({}))
  return (name: FilterName, value: string) => {
    const passesToo = passes({ [name]: value })
    return onSale.some(passesToo) && !onSale.every(passesToo)
  }
}
