import type { Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'

/** How far a goods' filing with the customs is: not filed, under review, passed, or sent back since the customs want to know more. */
export const filing = { none: 0, inReview: 1, passed: 2, refused: -2 } as const
export type Filing = (typeof filing)[keyof typeof filing]

/** How far the filing of a goods is at each port, by the port's code. A line without ports has a code of its own. */
export type Filings = Partial<Record<string, Filing>>

export const filedEverywhere: Filings = { NBHTT_CC: filing.passed, TJHTT_CC: filing.passed, NBHTT_BC: filing.passed }

/**
 * The filings that a goods has before any shopper asks for one. The customs know most goods from earlier
 * parcels, and new goods also as trade.
 */
export function filedBefore({ pid, isNew }: Goods): Filings {
  const random = randomFrom(`filing of ${pid}`)
  const share = random.next() * 100
  const isKnown = (...shares: [from: number, to: number][]) =>
    shares.some(([from, to]) => share >= from && share < to) ? filing.passed : filing.none
  return {
    NBHTT_CC: isKnown([0, 85]),
    TJHTT_CC: isKnown([0, 75], [85, 92]),
    NBHTT_BC: isNew && random.percent(40) ? filing.passed : filing.none,
  }
}
