import type { Goods } from '../../catalogue/goods.ts'
import { type Seller, sellers } from '../../catalogue/sellers.ts'
import { timeText } from '../../catalogue/time.ts'
import { remembered, type Shopper } from '../../market.ts'
import { pastGoods } from './pastGoods.ts'
import { gathered, type Shelf } from './shelf.ts'

/** What the app told of something when it was blocked, and the moment. */
export type Blocked = Partial<Record<string, string>>

const privateSellers = sellers.filter(({ isBusiness }) => !isBusiness)

/** What a shopper doesn't want to find, newest first, under the id of the goods or the seller's id on its site. */
export const blocksOf = remembered((shopper: Shopper) => ({
  goods: blockedEarlier(
    gathered(shopper, 'blocked goods', { idOf: ({ pid }: Goods) => pid, pick: pastGoods, times: 5, days: 40 }),
    ({ nameZh, pictures, siteId }) => ({ pname: nameZh, pimg: pictures[0], site_id: siteId }),
  ),
  sellers: blockedEarlier(
    gathered(shopper, 'blocked sellers', {
      idOf: ({ id }: Seller) => id,
      pick: (chance) => chance.oneOf(privateSellers),
      times: 2,
      days: 90,
    }),
    ({ siteId }) => ({ site_id: siteId }),
  ),
}))

function blockedEarlier<Thing>(shelf: Shelf<Thing>, about: (thing: Thing) => Blocked) {
  return new Map<string, Blocked>(
    shelf.latestFirst.map(({ thing, at }) => [shelf.idOf(thing), { ...about(thing), blocked_at: timeText(at) }]),
  )
}

/**
 * Whether a visitor may come across a goods: those that were blocked, or whose seller was, stay out of searches. Whoever visits a
 * blocked seller still finds what that one sells.
 */
export function mayFind(visitor?: Shopper, visitedSeller?: string) {
  const blocked = visitor && blocksOf(visitor)
  return ({ pid, seller }: Goods) => !blocked?.goods.has(pid) && (seller.id === visitedSeller || !blocked?.sellers.has(seller.id))
}
