import type { ShownGoods } from './goodsMarks'

/** Screen readers name only so many items, since a longer list takes too long. */
const named = 3

/** Names an order by its items, for screen readers. `count` is the number of different items, also those not in `goods`. */
export function goodsLabel(goods: (Pick<ShownGoods, 'pname'> | undefined)[], count = 0) {
  const kinds = Math.max(count, goods.length)
  const names = goods.slice(0, named).flatMap((one) => one?.pname || [])
  return names.join('、') + (kinds > named ? `等${kinds}种商品` : '')
}
