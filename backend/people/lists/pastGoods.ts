import { type AuctionPlan, isAuction } from '../../catalogue/auctions.ts'
import type { Chance } from '../../catalogue/chance.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import { listing } from '../../catalogue/making/listing.ts'

export type Auction = Goods & { auction: AuctionPlan }

export const auctions: Auction[] = goods.filter(isAuction)
const offered = goods.filter((item) => !isAuction(item))
const onSale = offered.filter(({ stock }) => stock > 0)
const soldOut = offered.filter(({ stock }) => stock === 0)

/** Offers that their sellers have taken down since. Nobody finds them any more. */
const takenDown = offered
  .filter((_, place) => place % 25 === 0)
  .map(({ kind, item }) => ({ ...listing(kind, item, 99), stock: 0 }))
  .filter((item) => !isAuction(item))

/** Something that was on sale when a shopper came across it. Here and there one is gone by now. */
export const pastGoods = (chance: Chance, place: number) =>
  chance.oneOf(place % 9 === 4 ? soldOut : place % 13 === 7 ? takenDown : onSale)
