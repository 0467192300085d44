import type { Goods } from '../../catalogue/goods.ts'
import { remembered, type Shopper } from '../../market.ts'
import { auctions, pastGoods } from './pastGoods.ts'
import { gathered } from './shelf.ts'

/** The goods that a shopper has looked at. The colours and sizes of one offer count as one. */
export const footprintsOf = remembered((shopper: Shopper) =>
  gathered(shopper, 'footprints', {
    idOf: ({ pid, variantOf }: Goods) => (variantOf ?? { pid }).pid,
    pick: (chance, place) => (place % 5 === 0 ? chance.oneOf(auctions) : pastGoods(chance, place)),
    times: 76,
    days: 12,
  }),
)
