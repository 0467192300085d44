import type { ShownGoods } from './goodsMarks'

/** The maximum number of items that are named, since screen readers take too long for more. */
const maxNames = 3

/** Names an order by its items, for screen readers. `count` is the number of different items, also those not in `goods`. */
export function goodsLabel(goods: (Pick<ShownGoods, 'pname'> | undefined)[], count = 0) {
  const kinds = Math.max(count, goods.length)
  const names = goods.slice(0, maxNames).flatMap((one) => one?.pname || [])
  return names.join('、') + (kinds > maxNames ? `等${kinds}种商品` : '')
}
