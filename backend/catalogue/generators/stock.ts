import { currentMarket } from '../currentMarket.ts'
import type { Goods } from '../goods.ts'
import { day, now } from '../time.ts'

function loweredPrice(pid: string) {
  const changed = currentMarket().prices.get(pid)
  return changed && now() < changed.until ? changed.price : undefined
}

/** The price of an item before its seller lowered it at a shopper's request. */
export const priceBeforeOffer = ({ pid, price, priceBefore }: Goods) => (loweredPrice(pid) && priceBefore) || price

/** The stock and prices depend on the market of the request. A copy made by `{ ...goods }` keeps those of that moment. */
export const withStock = (goods: Omit<Goods, 'stock'>, delivered: number): Goods => ({
  ...goods,
  get stock() {
    return Math.max(0, delivered - (currentMarket().sold.get(goods.pid) ?? 0))
  },
  get price() {
    return loweredPrice(goods.pid) ?? goods.price
  },
  get priceBefore() {
    return loweredPrice(goods.pid) ? goods.price : goods.priceBefore
  },
})

/** Puts pieces back if `count` is negative. */
export function sell({ pid }: Goods, count: number) {
  const { sold } = currentMarket()
  sold.set(pid, Math.max(0, (sold.get(pid) ?? 0) + count))
}

export const lowerPrice = ({ pid }: Goods, price: number) => currentMarket().prices.set(pid, { price, until: now() + day })
