import type { ShownGoods } from './goodsMarks'

/** More names than these would only be waited through. */
const named = 3

/**
 * Names an order by its goods for those who don't see their pictures, in front of what chooses or opens the order. `count` is how many
 * kinds there are, also those that are not among `goods`.
 */
export function heardGoods(goods: (Pick<ShownGoods, 'pname'> | undefined)[], count = 0) {
  const kinds = Math.max(count, goods.length)
  const names = goods.slice(0, named).flatMap((one) => one?.pname || [])
  return names.join('、') + (kinds > named ? `等${kinds}种商品` : '')
}
