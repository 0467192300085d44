import { auctionAt } from '../../catalogue/auctions.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { type Seller, sellers } from '../../catalogue/sellers.ts'
import { remembered, type Shopper } from '../../market.ts'
import { type Auction, auctions, pastGoods } from './pastGoods.ts'
import { gathered, type Kept } from './shelf.ts'

const idOf = ({ pid }: Goods) => pid

export const favouritesOf = remembered((shopper: Shopper) => ({
  goods: gathered(shopper, 'favourite goods', { idOf, pick: pastGoods, times: 48, days: 160 }),
  auctions: gathered(shopper, 'favourite auctions', {
    idOf,
    pick: (chance) => chance.oneOf(auctions),
    times: 44,
    days: 13,
  }),
  shops: gathered(shopper, 'favourite shops', {
    idOf: ({ id }: Seller) => id,
    pick: (chance) => chance.oneOf(sellers),
    times: 36,
    days: 200,
  }),
}))

export const favouritesCount = (shopper: Shopper) => Object.values(favouritesOf(shopper)).reduce((sum, { size }) => sum + size, 0)

/** When the auction ends, or ended, that a shopper had in mind: its seller may have listed the goods again since. */
export const endOfAuction = ({ thing, at }: Kept<Auction>) => auctionAt(thing, at).endsAt

export function isFavourite(thing: Goods | Seller, shopper?: Shopper) {
  if (!shopper) return false
  const favourites = favouritesOf(shopper)
  if (!('pid' in thing)) return favourites.shops.has(thing.id)
  const followed = favourites.auctions.get(thing.pid)
  return followed ? endOfAuction(followed) === auctionAt(followed.thing).endsAt : favourites.goods.has(thing.pid)
}
