import type { Goods } from '../goods.ts'
import { here } from '../here.ts'
import { day, now } from '../time.ts'

/** What the seller has changed the price to on the market that is being asked. */
function changedPrice(pid: string) {
  const changed = here().prices.get(pid)
  return changed && now() < changed.until ? changed.price : undefined
}

/** Lets the stock of goods go down as they are sold on the market that is being asked, and their price as sellers change it there. */
export const withStock = (goods: Omit<Goods, 'stock'>, delivered: number): Goods =>
  Object.defineProperties(
    { ...goods, stock: delivered },
    {
      stock: { get: () => Math.max(0, delivered - (here().sold.get(goods.pid) ?? 0)) },
      price: { get: () => changedPrice(goods.pid) ?? goods.price },
      priceBefore: { get: () => (changedPrice(goods.pid) ? goods.price : goods.priceBefore) },
    },
  )

/** Takes pieces out of the stock, or, below 0, puts them back. What was bought before the market opened, and was not the last, has been replaced since. */
export function sell({ pid }: Goods, count: number) {
  const { sold } = here()
  sold.set(pid, Math.max(0, (sold.get(pid) ?? 0) + count))
}

/** For a day, whoever looks can have the goods for that. */
export const lowerPrice = ({ pid }: Goods, price: number) => here().prices.set(pid, { price, until: now() + day })
