import { type AuctionPlan, isOnSale } from './auctions.ts'
import { currentMarket, isNotBlocked } from './currentMarket.ts'
import { listing, listingsOnOtherSites } from './generators/listing.ts'
import { spreadOut } from './generators/photos.ts'
import { variantsOf } from './generators/variants.ts'
import type { ColourName, Condition, Wording } from './generators/wording.ts'
import { departments, type Kind, type Product } from './kinds/index.ts'
import { grouped, lazy } from './lists.ts'
import { randomFrom } from './random.ts'
import type { Seller } from './sellers.ts'

/** Prices are in yen, times in milliseconds. */
export interface Goods {
  /** The id, in the format of the item's site. It is a text, since some are too long for a number. */
  pid: string
  siteId: string
  kind: Kind
  product: Product
  colour?: ColourName
  size?: string
  /** The item that lists show instead, if this is another colour or size of it. */
  variantOf?: Goods
  seller: Seller
  /** Where the item is shipped from, if not from the seller's prefecture. */
  place?: Wording
  name: string
  nameZh: string
  /** URLs. Lists show the first one. */
  pictures: string[]
  /** For an auction, its final price. Call `priceNow` for the current one. */
  price: number
  priceBefore?: number
  hasFeeInPrice?: boolean
  /** Whether the seller chooses the shipping to the warehouse only after the purchase. */
  hasOpenShipping?: boolean
  /** The item is sold only in multiples of this number. 1 by default. */
  step?: number
  isNew: boolean
  condition: Condition
  stock: number
  /** When the seller ships a pre-order, such as "2025年3月下旬", and the start of that time. */
  presaleTime?: string
  shipsFrom?: number
  auction?: AuctionPlan
  /** Why the item can't be bought for now, in a few words that follow its name. */
  obstacle?: string
  /** The item's URL, if its shop is one from which the service buys only on request. */
  page?: string
  likes: number
  sales: number
  listedAt: number
}

const listingsPerProduct = 5
const hiddenListingsPerProduct = 20

/** Mixes the departments evenly, so that every screenful has items of several. What can't be bought comes last. */
function mixDepartments(all: Goods[][]) {
  const placed = all.flatMap((list) => {
    const placeOf = ({ pid, product }: Goods) => randomFrom(`market ${pid}`).next() + Number(product.facts.has('forbidden'))
    const order = list.map((item) => ({ item, at: placeOf(item) })).sort((a, b) => a.at - b.at)
    return order.map(({ item }, index) => ({ item, place: (index + randomFrom(item.pid).next()) / order.length }))
  })
  return spreadOut(placed.sort((a, b) => a.place - b.place).map(({ item }) => item))
}

const listings = (count: number, first = 0) =>
  mixDepartments(
    departments.map((department) =>
      department.kinds.flatMap((kind) =>
        kind.products.flatMap((product) => [
          ...Array.from({ length: count }, (_, number) => listing(kind, product, first + number)),
          ...listingsOnOtherSites(kind, product, first),
        ]),
      ),
    ),
  )

/** The items that lists show, in the order of the home page. */
export const goods = listings(listingsPerProduct)

export const isVisible = (item: Goods) => isOnSale(item) && isNotBlocked(item)
export const visibleGoods = () => goods.filter(isVisible)

const listedGoods = new Map(goods.map((item) => [item.pid, item]))

/** Most items appear only in searches, so they are made when first needed. */
const everything = lazy(() => {
  const all = [...goods, ...listings(hiddenListingsPerProduct, listingsPerProduct)]
  return { all, byId: new Map(all.map((item) => [item.pid, item])), bySeller: grouped(all, ({ seller }) => seller.id) }
})

export function allGoods() {
  const { arrived } = currentMarket()
  return arrived.size ? [...everything().all, ...arrived.values()] : everything().all
}

function findListed(pid: string) {
  const { arrived, requested } = currentMarket()
  return listedGoods.get(pid) ?? arrived.get(pid) ?? requested.get(pid) ?? (pid ? everything().byId.get(pid) : undefined)
}

export function findGoods(pid = ''): Goods | undefined {
  const listed = findListed(pid)
  if (listed) return listed
  const parent = findListed(pid.split('-')[0] ?? '')
  return parent && variantsOf(parent)?.list.find(({ goods }) => goods.pid === pid)?.goods
}
export const goodsOfSite = (siteId: string | number | undefined) => goods.filter((item) => item.siteId === String(siteId))
/** The items on a seller's page. It shows them even if the shopper has blocked the seller. */
export function goodsOfSeller(sellerId = '') {
  const arrived = [...currentMarket().arrived.values()].filter(({ seller }) => seller.id === sellerId)
  return [...(everything().bySeller.get(sellerId) ?? []), ...arrived].filter((item) => isNotBlocked(item, sellerId))
}

export const onSaleBy = (sellerId?: string) => goodsOfSeller(sellerId).filter(isOnSale)
