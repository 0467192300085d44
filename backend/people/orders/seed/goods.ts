import { noServices } from '../../../../src/api/checkout/serviceKinds.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { usualRouteCode } from '../../../../src/api/shipping/knownLines.ts'
import { sampleNamed, sampleOf } from '../../../catalogue/detail/samples/index.ts'
import { cargoOf, pieceOf } from '../../../catalogue/freight/cargo.ts'
import { initialFilings } from '../../../catalogue/freight/filing.ts'
import { objectionToRoute } from '../../../catalogue/freight/objections.ts'
import { type Goods, goods } from '../../../catalogue/goods.ts'
import { canShareOrder } from '../../../catalogue/prices/bill.ts'
import { domesticShipping } from '../../../catalogue/prices/fees.ts'
import type { Random } from '../../../catalogue/random.ts'
import { isSoldOut, isTooLow } from '../course.ts'
import { findRoute } from '../shipping/freight.ts'

export interface GoodsCriteria {
  price?: [from: number, to: number]
  siteId?: string
  /** How many different goods the order has, all from one seller. */
  kinds?: number
  isJoined?: boolean
  isLarge?: boolean
  /** Whether the seller charges for shipping to the warehouse. */
  costsShipping?: boolean
  /** The price that the member offered and the seller refused, in percent of the seller's. */
  refused?: number
  /** Whether one of two goods was sold out when the service wanted to buy them. */
  isHalfGone?: boolean
}

/**
 * Members have bought goods from the second half of the catalogue, so that what the app shows first is still on sale for them.
 */
export const furtherGoods = goods.slice(goods.length / 2)

const usual: [number, number] = [1500, 3000]

export const offeredPrice = ({ price }: Goods, percent: number) => Math.round((price * percent) / 100)

function canTravel(item: Goods) {
  const route = findRoute(usualRouteCode)
  const piece = { ...pieceOf({ goods: item, count: 1, price: item.price }), filing: initialFilings(item) }
  const cargo = cargoOf([piece])
  return route !== undefined && !objectionToRoute(route, cargo)
}

function isOfferable(item: Goods, siteId?: string) {
  if (item.auction || !item.stock || sampleOf(item) || item.product.facts.has('forbidden')) return false
  return siteId ? item.siteId === siteId : item.siteId !== siteIds.own
}

function isFitting(item: Goods, { price: [from, to] = usual, siteId, isJoined, costsShipping, refused }: GoodsCriteria) {
  if (!isOfferable(item, siteId)) return false
  if (item.price < from || item.price > to) return false
  if (canShareOrder(item) !== Boolean(isJoined)) return false
  if (costsShipping && !domesticShipping(item)) return false
  if (refused && !isTooLow({ goods: item, count: 1, services: noServices, price: offeredPrice(item, refused) })) return false
  return canTravel(item)
}

/** Chooses each item only once, since private sellers have a single piece. */
export function choosePast(random: Random, criteria: GoodsCriteria, usedGoods: Set<Goods>): Goods[] {
  const { kinds = 1, isLarge, isHalfGone = false } = criteria
  if (isLarge) return [sampleNamed('大件商品')]
  const canBeChosen = (item: Goods) => !usedGoods.has(item) && isFitting(item, criteria)
  const companionsOf = (first: Goods) =>
    furtherGoods
      .filter((item) => item.seller === first.seller && item !== first && !isSoldOut({ goods: item }) && canBeChosen(item))
      .slice(0, kinds - 1)
  const first = random.firstOf(
    furtherGoods,
    (item) => isSoldOut({ goods: item }) === isHalfGone && canBeChosen(item) && companionsOf(item).length === kinds - 1,
  )
  if (!first) throw new RangeError(`No item fits this past order: ${JSON.stringify(criteria)}`)
  const chosen = [first, ...companionsOf(first)]
  for (const item of chosen) usedGoods.add(item)
  return chosen
}
