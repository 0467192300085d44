import type { Goods } from '../../catalogue/goods.ts'
import { memoized, type Shopper } from '../../market.ts'
import { auctions, choosePastGoods, pickOtherProduct } from './choosePastGoods.ts'
import { seedItems } from './savedItems.ts'

/** The colours and sizes of one offer count as one. */
export const footprintsOf = memoized((shopper: Shopper) =>
  seedItems(shopper, 'footprints', {
    idOf: ({ pid, variantOf }: Goods) => (variantOf ?? { pid }).pid,
    pick: (random, index, last) =>
      index % 5 === 0 ? pickOtherProduct(last, auctions, random) : choosePastGoods(random, index, last),
    times: 76,
    days: 12,
  }),
)
