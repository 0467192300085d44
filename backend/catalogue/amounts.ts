import { isAuction } from './auctions.ts'
import { findGoods, type Goods } from './goods.ts'

const maxAtOnce = 10

/**
 * Why an item can't be bought, in words that follow its name. Returns an empty text if it can. `byBid` is how the shopper wants
 * to buy it, since auctions only take bids.
 */
export function objectionToBuying(goods: Goods, byBid = isAuction(goods)) {
  const { pid, page, stock, product, obstacle = '' } = goods
  if (page) return '需申请代购'
  if (!findGoods(pid)) return '已下架'
  if (stock === 0) return '已售罄'
  if (product.facts.has('forbidden')) return '不能代购'
  if (byBid !== isAuction(goods)) return byBid ? '不在竞拍中' : '须出价购买'
  return obstacle
}

export const quantityStepOf = ({ step = 1 }: Goods) => step

export const maxCountOf = (goods: Goods) =>
  Math.floor(Math.min(goods.stock, maxAtOnce) / quantityStepOf(goods)) * quantityStepOf(goods)

export function objectionToCount(goods: Goods, count: number, max = maxCountOf(goods)) {
  const step = quantityStepOf(goods)
  if (!(count >= step)) return `该商品最少购买${step}件`
  if (count % step) return `该商品需按${step}件的倍数购买`
  return count > max ? `该商品最多可购买${max}件` : ''
}
