import { expect, test } from 'vitest'
import { userGetBaseInfo } from '~/api/account/account'
import { runInMarket } from '../catalogue/currentMarket.ts'
import { minute, now } from '../catalogue/time.ts'
import type { Shopper } from '../market.ts'
import { signInAs, startMockBackEnd } from '../testing.ts'
import { schedule } from './schedule.ts'

test('scheduled steps run in order, each at its own time, including those they schedule', async () => {
  const market = startMockBackEnd()
  await signInAs('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  const start = Date.now()
  const happened: [string, number][] = []
  const note = (name: string) => void happened.push([name, Math.round((now() - start) / minute)])
  runInMarket(market, () => {
    schedule(shopper, 5, () => note('third'))
    schedule(shopper, 2, () => {
      note('first')
      schedule(shopper, 1, () => note('second'))
      schedule(shopper, 100, () => note('not yet'))
    })
  })

  market.ahead = minute
  await userGetBaseInfo({})
  expect(happened).toEqual([])

  market.ahead = 60 * minute
  await userGetBaseInfo({})
  await userGetBaseInfo({})
  expect(happened).toEqual([
    ['first', 2],
    ['second', 3],
    ['third', 5],
  ])
})
