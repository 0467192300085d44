import type { Goods } from '../goods.ts'
import { here } from '../here.ts'

/** Lets the stock of goods go down as they are sold on the market that is being asked. */
export const withStock = (goods: Omit<Goods, 'stock'>, delivered: number): Goods =>
  Object.defineProperty({ ...goods, stock: delivered }, 'stock', {
    get: () => Math.max(0, delivered - (here().sold.get(goods.pid) ?? 0)),
  })

/** Takes pieces out of the stock, or, below 0, puts them back. */
export function sell({ pid }: Goods, count: number) {
  const { sold } = here()
  sold.set(pid, (sold.get(pid) ?? 0) + count)
}
