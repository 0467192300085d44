import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { usualWay } from '../../../../src/api/shipping/knownLines.ts'
import type { Chance } from '../../../catalogue/chance.ts'
import { sampleBehind, sampleNamed } from '../../../catalogue/detail/samples/index.ts'
import { cargoOf, pieceOf } from '../../../catalogue/freight/cargo.ts'
import { filedBefore } from '../../../catalogue/freight/filing.ts'
import { objectionTo } from '../../../catalogue/freight/objections.ts'
import { type Goods, goods } from '../../../catalogue/goods.ts'
import { canJoin } from '../../../catalogue/prices/bill.ts'
import { domesticShipping } from '../../../catalogue/prices/fees.ts'
import { isSoldOut } from '../course.ts'
import { findWay } from '../shipping/freight.ts'

/** What a member once wanted to buy. */
export interface Wanted {
  /** In yen, for one piece. */
  price?: [from: number, to: number]
  siteId?: string
  /** So many kinds of goods, from one seller. */
  kinds?: number
  /** Goods that others want, too. */
  isJoined?: boolean
  isLarge?: boolean
  /** Its seller takes something for sending it to the warehouse. */
  costsShipping?: boolean
  /** Of two, the seller has only one left. */
  isHalfGone?: boolean
}

const usual: [number, number] = [1500, 3000]

function canTravel(item: Goods) {
  const way = findWay(usualWay)
  const piece = { ...pieceOf({ goods: item, count: 1, price: item.price }), filing: filedBefore(item) }
  const cargo = cargoOf([piece])
  return way && !objectionTo(way, cargo)
}

/** Private sellers have just one of each, so nobody has bought the same twice. */
export function choosePast(chance: Chance, wanted: Wanted, taken: Set<Goods>): Goods[] {
  const { price: [from, to] = usual, siteId, kinds = 1, isJoined, isLarge, costsShipping, isHalfGone } = wanted
  if (isLarge) return [sampleNamed('大件商品')]
  const isOfferable = (item: Goods) =>
    !item.auction &&
    item.stock > 0 &&
    !taken.has(item) &&
    !sampleBehind(item) &&
    (siteId ? item.siteId === siteId : item.siteId !== siteIds.own)
  const isFitting = (item: Goods) =>
    isOfferable(item) &&
    item.price >= from &&
    item.price <= to &&
    canJoin(item) === Boolean(isJoined) &&
    (!costsShipping || domesticShipping(item) > 0) &&
    canTravel(item)
  const fitting = goods.filter(isFitting)
  const besides = (first: Goods) =>
    fitting.filter((item) => item.seller === first.seller && item !== first && !isSoldOut({ goods: item })).slice(0, kinds - 1)
  const firsts = fitting.filter(
    (item) => isSoldOut({ goods: item }) === Boolean(isHalfGone) && besides(item).length === kinds - 1,
  )
  const first = chance.oneOf(firsts)
  const chosen = first ? [first, ...besides(first)] : []
  for (const item of chosen) taken.add(item)
  return chosen
}
