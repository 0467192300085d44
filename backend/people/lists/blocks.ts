import type { blockGoods, blockSeller } from '../../../src/api/lists/searchBlocks.ts'
import { sellers } from '../../catalogue/sellers.ts'
import type { Fields, FieldsOf } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { choosePastGoods } from './choosePastGoods.ts'
import { seedItems } from './savedItems.ts'

const privateSellers = sellers.filter(({ isBusiness }) => !isBusiness)

/** The app sends all of these fields, but goods that a member blocked before may lack some. */
export type BlockedGoods = Fields<'pid'> & Partial<FieldsOf<typeof blockGoods>>
export type BlockedSeller = Fields<'org_seller_id'> & Partial<FieldsOf<typeof blockSeller>>

export const blocksOf = memoized((shopper: Shopper) => ({
  goods: seedItems(shopper, 'blocked goods', {
    idOf: ({ pid = '' }: BlockedGoods) => pid,
    pick(random, index): BlockedGoods {
      const { pid, nameZh, pictures, siteId } = choosePastGoods(random, index)
      return { pid, pname: nameZh, pimg: pictures[0], site_id: siteId }
    },
    times: 5,
    days: 40,
  }),
  sellers: seedItems(shopper, 'blocked sellers', {
    idOf: ({ org_seller_id = '' }: BlockedSeller) => org_seller_id,
    pick(random): BlockedSeller {
      const { id, siteId } = random.oneOf(privateSellers)
      return { org_seller_id: id, site_id: siteId }
    },
    times: 2,
    days: 90,
  }),
}))
