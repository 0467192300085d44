import type { ShownGoods } from './goodsMarks'

/** How many goods a screen reader names: nobody waits through a longer list. */
const named = 3

/**
 * Names an order by its goods, for a screen reader: in the name of the control that chooses or opens the order. `count` is how many kinds
 * of goods it has, also those that are not among `goods`.
 */
export function goodsLabel(goods: (Pick<ShownGoods, 'pname'> | undefined)[], count = 0) {
  const kinds = Math.max(count, goods.length)
  const names = goods.slice(0, named).flatMap((one) => one?.pname || [])
  return names.join('、') + (kinds > named ? `等${kinds}种商品` : '')
}
