import type { Goods } from '../../catalogue/goods.ts'
import { memoized, type Shopper } from '../../market.ts'
import { auctions, oneUnlike, pastGoods } from './pastGoods.ts'
import { seedItems } from './savedItems.ts'

/** The colours and sizes of one offer count as one. */
export const footprintsOf = memoized((shopper: Shopper) =>
  seedItems(shopper, 'footprints', {
    idOf: ({ pid, variantOf }: Goods) => (variantOf ?? { pid }).pid,
    pick: (chance, place, last) => (place % 5 === 0 ? oneUnlike(last, auctions, chance) : pastGoods(chance, place, last)),
    times: 76,
    days: 12,
  }),
)
