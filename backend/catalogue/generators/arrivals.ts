import { currentMarket } from '../currentMarket.ts'
import type { Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'
import { now } from '../time.ts'
import { listing } from './listing.ts'

/** Items that are listed after the market opened have numbers from here on. */
const firstNumber = 200
const maxTries = 20

export function createGoodsLike(like: Goods[], count: number, seed: string, fits: (goods: Goods) => boolean): Goods[] {
  const random = randomFrom(seed)
  const offers = Array.from({ length: like.length && maxTries }, () => {
    const { kind, product, seller } = random.oneOf(like)
    return listing(kind, product, firstNumber + random.integer(0, 9999), seller)
  })
  const arrivals = offers.filter(fits).slice(0, count)
  for (const offer of arrivals) currentMarket().arrived.set(offer.pid, Object.assign(offer, { listedAt: now() }))
  return arrivals
}
