import { expect, test } from 'vitest'
import type { CoinRaffle } from '~/api/activities/coinMarket'
import { hasNoPrizes, stageOf } from './stage'

const noon = Date.parse('2026-12-30T12:00+08:00')

test.each([
  ['2026-12-30 12:00:01', '2026-12-31 12:00:00', 'preview'],
  ['2026-12-30 12:00:00', '2026-12-30 12:00:01', 'ongoing'],
  ['2026-12-29 12:00:00', '2026-12-30 12:00:00', 'ended'],
  ['', '明天', 'ongoing'],
])('a raffle from "%s" to "%s" is %s at noon on 30 December', (start_time, end_time, stage) => {
  expect(stageOf({ start_time, end_time } as CoinRaffle, noon)).toBe(stage)
})

test.each([
  ['a raffle with a prize left is not drawn out', { A: [{ blocked_stock: 0 }], B: [{ blocked_stock: 1 }] }, false],
  ['a raffle without prizes left is drawn out', { A: [{ blocked_stock: 0 }], B: [{ blocked_stock: 0 }] }, true],
  ['a raffle with an uncounted prize is not drawn out', { A: [{ blocked_stock: 0 }], B: [{}] }, false],
  ['a raffle whose prizes are unknown is not drawn out', {}, false],
])('%s', (_, prizes, isOut) => {
  expect(hasNoPrizes({ prizes: new Map(Object.entries(prizes)) } as unknown as CoinRaffle)).toBe(isOut)
})
