import { expect, test } from 'vitest'
import { pointsLast } from '../../catalogue/activities/pointsFor.ts'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { day } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'
import { expiringPoints, pointsOf } from './points.ts'

test('points expire after their time, and the oldest are spent first', async () => {
  const market = startMockBackEnd()
  await signInAs('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  const total = (days: number) => {
    market.ahead = days * day
    return runInMarket(market, () => pointsOf(shopper).total)
  }
  const add = (points: number) => runInMarket(market, () => pointsOf(shopper).add(points, ''))
  add(100)
  expect(total(10)).toBe(100)
  add(50)
  add(-70)
  expect(total(pointsLast - 1)).toBe(80)
  expect(runInMarket(market, () => expiringPoints(shopper).amount)).toBe(80)
  expect(total(pointsLast + 1)).toBe(50)
  expect(total(pointsLast + 2)).toBe(50)
  expect(total(pointsLast + 40)).toBe(0)
  const booked = runInMarket(market, () => pointsOf(shopper).entries.filter(({ reason }) => reason === '积分到期'))
  expect(booked.map(({ amount, at }) => [amount, Math.round((at - shopper.joinedAt) / day)])).toEqual([
    [-50, pointsLast + 10],
    [-30, pointsLast],
  ])
})
