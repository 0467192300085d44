import { findGoods, type Goods } from './goods.ts'
import { randomFrom } from './random.ts'

const maxAtOnce = 10

/** Why no shopper can buy a goods any more: it was taken down, or it is sold out. */
export const absenceOf = ({ pid, stock }: Goods) => (!findGoods(pid) ? '已下架' : stock === 0 ? '已售罄' : '')

/** Answers in how many pieces at a time a goods is sold. Some shops sell small things only in twos or threes. */
export function stepOf({ pid, price, seller, stock, step }: Goods) {
  if (step) return step
  const random = randomFrom(`step ${pid}`)
  return seller.isBusiness && price < 3000 && stock >= 12 && random.percent(25) ? random.whole(2, 3) : 1
}

/** The most pieces that one shopper can buy now. */
export const mostOf = (goods: Goods) => Math.floor(Math.min(goods.stock, maxAtOnce) / stepOf(goods)) * stepOf(goods)

/** Why a shopper can't buy this many pieces of a goods. Answers nothing where he can. */
export function objectionToCount(goods: Goods, count: number, most = mostOf(goods)) {
  const step = stepOf(goods)
  if (!(count >= step)) return `该商品最少购买${step}件`
  if (count % step) return `该商品需按${step}件的倍数购买`
  return count > most ? `该商品最多可购买${most}件` : ''
}
