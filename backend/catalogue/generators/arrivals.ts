import { currentMarket } from '../currentMarket.ts'
import { findGoods, type Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'
import { now } from '../time.ts'
import { listing } from './listing.ts'

/** The number of the first offer that is put on sale after the market has opened. Offers from before have lower numbers. */
const firstNumber = 200
const maxTries = 200

/**
 * Puts new offers of the same products on the market. `fits` says which offers are wanted, such as those of one seller. Answers the new
 * offers, which are fewer than `count` where few fit.
 */
export function listMore(like: Goods[], count: number, seed: string, fits: (goods: Goods) => boolean): Goods[] {
  const random = randomFrom(seed)
  const listed = new Map<string, Goods>()
  for (let tries = 0; like.length && listed.size < count && tries < maxTries; tries++) {
    const { kind, product } = random.oneOf(like)
    const offer = listing(kind, product, firstNumber + random.whole(0, 9999))
    if (!fits(offer)) continue
    const known = findGoods(offer.pid)
    listed.set(offer.pid, known ?? offer)
    if (!known) currentMarket().arrived.set(offer.pid, Object.assign(offer, { listedAt: now() }))
  }
  return [...listed.values()]
}
