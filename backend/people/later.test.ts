import { expect, test } from 'vitest'
import { userGetBaseInfo } from '~/api/account/account'
import { inMarket } from '../catalogue/here.ts'
import { minute, now } from '../catalogue/time.ts'
import type { Shopper } from '../market.ts'
import { signInAs, useStandInBackEnd } from '../testing.ts'
import { later } from './later.ts'

test('what was left for later happens in its order and at its own moment, with all that comes of it', async () => {
  const market = useStandInBackEnd()
  await signInAs('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  const start = Date.now()
  const happened: [string, number][] = []
  const note = (name: string) => void happened.push([name, Math.round((now() - start) / minute)])
  inMarket(market, () => {
    later(shopper, 5, () => note('third'))
    later(shopper, 2, () => {
      note('first')
      later(shopper, 1, () => note('second'))
      later(shopper, 100, () => note('not yet'))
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
