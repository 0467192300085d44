import { type FilingStatus, filingStatus } from '../../../src/api/shipping/codes.ts'
import type { Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'

/** By the code of the route, which begins with the port (NB or TJ) and ends in CC for private parcels, or BC for trade. */
export type Filings = Partial<Record<string, FilingStatus>>

export const filedEverywhere: Filings = {
  NBHTT_CC: filingStatus.passed,
  TJHTT_CC: filingStatus.passed,
  NBHTT_BC: filingStatus.passed,
}

/** Customs know most items from earlier parcels. */
export function initialFilings({ pid, isNew }: Goods): Filings {
  const random = randomFrom(`filing of ${pid}`)
  const share = random.next() * 100
  const passedIf = (isKnown: boolean) => (isKnown ? filingStatus.passed : filingStatus.none)
  return {
    NBHTT_CC: passedIf(share < 85),
    TJHTT_CC: passedIf(share < 75 || (share >= 85 && share < 92)),
    NBHTT_BC: passedIf(isNew && random.percent(40)),
  }
}
