import { type AuctionPlan, isOnSale } from './auctions.ts'
import { currentMarket, isWelcome } from './currentMarket.ts'
import { listing } from './generators/listing.ts'
import { apart } from './generators/photos.ts'
import { variantsOf } from './generators/variants.ts'
import type { ColourName, Condition } from './generators/wording.ts'
import { departments, type Kind, type Product } from './kinds/index.ts'
import { randomFrom } from './random.ts'
import type { Seller } from './sellers.ts'

/** Something on sale. Prices are in yen, times in milliseconds. */
export interface Goods {
  /** The id of the goods, in the form that ids of its site have. It is a text, since some are longer than a number can hold. */
  pid: string
  siteId: string
  kind: Kind
  product: Product
  colour?: ColourName
  size?: string
  /** The goods that lists show instead of this one, which is only another colour or size of it. */
  variantOf?: Goods
  seller: Seller
  /** The name of the goods as the seller wrote it, and in Chinese. */
  name: string
  nameZh: string
  /** The addresses of the goods' pictures. Lists show the first one. */
  pictures: string[]
  /** For an auction, what its bidders will pay in the end: ask `auctionAt` for the price of a moment. */
  price: number
  /** The price before a reduction. */
  priceBefore?: number
  /** Whether the price already includes the service's fee. */
  hasFeeInPrice?: boolean
  /** Whether the seller decides only after the purchase how they send the goods to the warehouse. */
  hasOpenShipping?: boolean
  /** The item is sold only in multiples of this number. Without it, any number can be bought. */
  step?: number
  isNew: boolean
  condition: Condition
  /** How many pieces are left; 0 once the item is sold out. */
  stock: number
  /** When the seller ships a pre-order, such as "2025年3月下旬", and the first moment of that time. */
  presaleTime?: string
  shipsFrom?: number
  auction?: AuctionPlan
  /** Why nobody can buy the item for now, in a few words that follow its name. */
  obstacle?: string
  /** The address of the goods in a shop from which the service buys only on request. */
  page?: string
  likes: number
  sales: number
  listedAt: number
}

const listingsPerItem = 5
const hiddenListingsPerItem = 20

/** Spreads the goods of each department evenly, so that any screenful has something of everything. */
function mixed(all: Goods[][]) {
  const placed = all.flatMap((list) => {
    const order = list.map((item) => ({ item, at: randomFrom(`market ${item.pid}`).next() })).sort((a, b) => a.at - b.at)
    return order.map(({ item }, index) => ({ item, place: (index + randomFrom(item.pid).next()) / order.length }))
  })
  return apart(placed.sort((a, b) => a.place - b.place).map(({ item }) => item))
}

const listings = (count: number, first = 0) =>
  mixed(
    departments.map((department) =>
      department.kinds.flatMap((kind) =>
        kind.products.flatMap((product) => Array.from({ length: count }, (_, number) => listing(kind, product, first + number))),
      ),
    ),
  )

/** The goods that lists show. They come in the order in which the home page recommends them. */
export const goods = listings(listingsPerItem)

/** Whether a list can show an item: it is on sale, and the shopper who is asking hasn't blocked it. */
export const isOnShow = (item: Goods) => isOnSale(item) && isWelcome(item)
export const goodsOnShow = () => goods.filter(isOnShow)

const byId = new Map(goods.map((item) => [item.pid, item]))

let found: Goods[] | undefined
const foundBySeller = new Map<string, Goods[]>()
/** Everything on sale. Only searches need most of it, so it is made when somebody first searches. */
export function allGoods() {
  if (!found) {
    found = [...goods, ...listings(hiddenListingsPerItem, listingsPerItem)]
    remember(found)
    for (const item of found) {
      const ofSeller = foundBySeller.get(item.seller.id) ?? []
      ofSeller.push(item)
      foundBySeller.set(item.seller.id, ofSeller)
    }
  }
  const { arrived } = currentMarket()
  return arrived.size ? [...found, ...arrived.values()] : found
}

/** Lets `findGoods` find these goods from now on. */
export function remember(more: Goods[]) {
  for (const item of more) byId.set(item.pid, item)
}

function findListed(pid: string) {
  if (pid && !byId.has(pid)) allGoods()
  const { arrived, requested } = currentMarket()
  return byId.get(pid) ?? arrived.get(pid) ?? requested.get(pid)
}

/** Finds an item by its id, also the colours and sizes that shops sell beside the listed one. */
export function findGoods(pid = ''): Goods | undefined {
  const listed = findListed(pid)
  if (listed) return listed
  const parent = findListed(pid.split('-')[0] ?? '')
  return parent && variantsOf(parent)?.list.find(({ goods }) => goods.pid === pid)?.goods
}
export const goodsOfSite = (siteId: string | number | undefined) => goods.filter((item) => item.siteId === String(siteId))
/** The goods that a seller's page shows, even if the visitor has blocked them. */
export function goodsOfSeller(sellerId = '') {
  allGoods()
  const arrived = [...currentMarket().arrived.values()].filter(({ seller }) => seller.id === sellerId)
  return [...(foundBySeller.get(sellerId) ?? []), ...arrived].filter((item) => isWelcome(item, sellerId))
}

/** What a seller has on sale at present. Their pages also show how many goods that are. */
export const onSaleBy = (sellerId?: string) => goodsOfSeller(sellerId).filter(isOnSale)
