import { type AuctionPlan, isAuction } from '../../catalogue/auctions.ts'
import { listing } from '../../catalogue/generators/listing.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import type { Random } from '../../catalogue/random.ts'

export type Auction = Goods & { auction: AuctionPlan }

export const auctions: Auction[] = goods.filter(isAuction)
const offeredGoods = goods.filter((item) => !isAuction(item))
const onSale = offeredGoods.filter(({ stock }) => stock > 0)
const soldOut = offeredGoods.filter(({ stock }) => stock === 0)

/** Searches don't find these any more. */
const takenDown = offeredGoods
  .filter((_, index) => index % 25 === 0)
  .map(({ kind, product }) => ({ ...listing(kind, product, 99), stock: 0 }))
  .filter((item) => !isAuction(item))

export function pickOtherProduct<Chosen extends Goods>(last: Goods | undefined, list: Chosen[], random: Random): Chosen {
  const chosen = random.oneOf(list)
  return chosen.product === last?.product ? pickOtherProduct(last, list, random) : chosen
}

export const choosePastGoods = (random: Random, index: number, last?: Goods) =>
  pickOtherProduct(last, index % 9 === 4 ? soldOut : index % 13 === 7 ? takenDown : onSale, random)
