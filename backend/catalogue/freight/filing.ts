import { chanceOf } from '../chance.ts'
import type { Goods } from '../goods.ts'

/** What customs know of a goods before it comes: nothing, it is looked at, it may come, or they want to know more. */
export const filing = { none: 0, inReview: 1, passed: 2, refused: -2 } as const
export type Filing = (typeof filing)[keyof typeof filing]

/** By the code of a port, or of a line without any. */
export type Filings = Partial<Record<string, Filing>>

export const filedEverywhere: Filings = { NBHTT_CC: filing.passed, TJHTT_CC: filing.passed, NBHTT_BC: filing.passed }

/** Most goods have been sent home before, so that customs know them. New ones may also come as trade. */
export function filedBefore({ pid, isNew }: Goods): Filings {
  const chance = chanceOf(`filing of ${pid}`)
  const share = chance.next() * 100
  const isKnown = (...shares: [from: number, to: number][]) =>
    shares.some(([from, to]) => share >= from && share < to) ? filing.passed : filing.none
  return {
    NBHTT_CC: isKnown([0, 85]),
    TJHTT_CC: isKnown([0, 75], [85, 92]),
    NBHTT_BC: isNew && chance.percent(40) ? filing.passed : filing.none,
  }
}
