import type { Goods } from '../../catalogue/goods.ts'
import { sellers } from '../../catalogue/sellers.ts'
import type { Fields } from '../../family.ts'
import { remembered, type Shopper } from '../../market.ts'
import { pastGoods } from './pastGoods.ts'
import { gathered } from './shelf.ts'

const privateSellers = sellers.filter(({ isBusiness }) => !isBusiness)

/** What a shopper doesn't want to find, each as the app told of it. */
export const blocksOf = remembered((shopper: Shopper) => ({
  goods: gathered(shopper, 'blocked goods', {
    idOf: ({ pid = '' }: Fields) => pid,
    pick(chance, place): Fields {
      const { pid, nameZh, pictures, siteId } = pastGoods(chance, place)
      return { pid, pname: nameZh, pimg: pictures[0], site_id: siteId }
    },
    times: 5,
    days: 40,
  }),
  sellers: gathered(shopper, 'blocked sellers', {
    idOf: ({ org_seller_id = '' }: Fields) => org_seller_id,
    pick(chance): Fields {
      const { id, siteId } = chance.oneOf(privateSellers)
      return { org_seller_id: id, site_id: siteId }
    },
    times: 2,
    days: 90,
  }),
}))

/**
 * Whether a visitor may come across a goods: those that were blocked, or whose seller was, stay out of searches. Whoever visits a
 * blocked seller still finds what that one sells.
 */
export function mayFind(visitor?: Shopper, visitedSeller?: string) {
  const blocked = visitor && blocksOf(visitor)
  return ({ pid, seller }: Goods) => !blocked?.goods.has(pid) && (seller.id === visitedSeller || !blocked?.sellers.has(seller.id))
}
