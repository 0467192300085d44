import { auctionRound, publicAuctionState } from '../../catalogue/auctions.ts'
import { type Goods, goodsOfSeller } from '../../catalogue/goods.ts'
import { sum } from '../../catalogue/lists.ts'
import { type Seller, sellers } from '../../catalogue/sellers.ts'
import { sites } from '../../catalogue/sites.ts'
import { memoized, type Shopper } from '../../market.ts'
import { type Auction, auctions, choosePastGoods, pickOtherProduct } from './choosePastGoods.ts'
import { type SavedItem, seedItems } from './savedItems.ts'

const idOf = ({ pid }: Goods) => pid

const openShops = sellers.filter(({ id }) => goodsOfSeller(id).length)

export const favouritesOf = memoized((shopper: Shopper) => ({
  goods: seedItems(shopper, 'favourite goods', { idOf, pick: choosePastGoods, times: 48, days: 160 }),
  auctions: seedItems(shopper, 'favourite auctions', {
    idOf,
    pick: (random, _, last?: Auction) => pickOtherProduct(last, auctions, random),
    times: 44,
    days: 13,
  }),
  shops: seedItems(shopper, 'favourite shops', {
    idOf: ({ id }: Seller) => id,
    // The latest favourites are from a different site each, the others from any.
    pick: (random, index) => random.oneOf(openShops.filter(({ siteId }) => siteId === (sites[index - 1]?.id ?? siteId))),
    times: 36,
    days: 200,
  }),
}))

export const favouritesCount = (shopper: Shopper) => sum(Object.values(favouritesOf(shopper)).map(({ size }) => size))

const openedAt = Date.now()

/** The yen by which an item has become cheaper since it was saved. Sellers reduced their prices when the market opened. */
export const priceFall = ({ value: { price, priceBefore = price, stock }, at }: SavedItem<Goods>) =>
  at < openedAt && stock ? priceBefore - price : 0

const roundOf = ({ value, at }: SavedItem<Auction>) => auctionRound(value, at).endsAt

/**
 * When a favourite auction ends or ended. Only the round that ran when it was saved counts: the item may be listed again by now.
 */
export const endOfAuction = (saved: SavedItem<Auction>) => Math.min(roundOf(saved), publicAuctionState(saved.value).endsAt)

export function isFavourite(thing: Goods | Seller, shopper?: Shopper) {
  if (!shopper) return false
  const favourites = favouritesOf(shopper)
  if (!('pid' in thing)) return favourites.shops.has(thing.id)
  const followed = favourites.auctions.get(thing.pid)
  return followed ? roundOf(followed) === auctionRound(followed.value).endsAt : favourites.goods.has(thing.pid)
}
