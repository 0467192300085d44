import { expect, test, vi } from 'vitest'
import { shippingAddress, userSaveAddress } from '~/api/account/address'
import { userSaveUserAuth } from '~/api/account/userAuth'
import { isRefused } from '~/api/client/request'
import { uploadUploadImage } from '~/api/content/upload'
import { runInMarket } from '../catalogue/currentMarket.ts'
import { coupons, gifts } from '../catalogue/prices/coupons.ts'
import { randomFrom } from '../catalogue/random.ts'
import { day, minute } from '../catalogue/time.ts'
import type { Shopper } from '../market.ts'
import { balanceOf, reasons } from '../people/balance.ts'
import { giveCoupon } from '../people/rewards/coupons.ts'
import { pointsOf } from '../people/rewards/points.ts'
import { catchUp } from '../respond.ts'
import { signInAs, startMockBackEnd } from '../testing.ts'
import { Walker } from './actions.ts'
import { faultsAt, faultsOf, marketState } from './faults.ts'

// Auctions end at times counted from the start of the catalogue. With a fixed start, each walk can be repeated.
vi.hoisted(() => vi.setSystemTime('2026-03-01T04:00:00Z'))

/** `WALKS=100-159 npx vitest run backend/randomWalk` runs these walks instead of the usual ones. */
const [first = 1, last = 5] = (process.env.WALKS?.split('-') ?? []).map(Number)
const walks = Array.from({ length: last - first + 1 }, (_, index) => first + index)

const home = { consignee: '李白', mobile: '13912345678', address: '映月路1号', province: 310000, city: 310100, district: 310106 }

test.each(walks)('money, points, coupons and stock stay consistent on random walk %i', async (walk) => {
  const market = startMockBackEnd()
  const random = randomFrom(`walk ${walk}`)
  const users: Shopper[] = []
  const bills: string[] = []
  const steps: string[] = []
  const faults: unknown[] = []
  let done = 0

  async function enter(phone: string) {
    await signInAs(phone)
    const user = market.shoppers.get(phone) as Shopper
    await userSaveAddress(shippingAddress({ ...home, is_default: 0 }))
    await userSaveUserAuth({ idcard_name: '李白', idcard_num: '110101190001010014' })
    const { key } = await uploadUploadImage(new File(['x'], 'x.png', { type: 'image/png' }))
    runInMarket(market, () => {
      balanceOf(user).add(20_000, reasons.charge)
      pointsOf(user).add(400, '每日签到')
      for (const coupon of [...coupons, ...Object.values(gifts)]) giveCoupon(user, coupon)
    })
    users.push(user)
    return new Walker(user, random, bills, key)
  }
  const present = [await enter('13800001110'), await enter('13800002220')]

  const state = () =>
    runInMarket(market, () => {
      catchUp(market)
      return marketState(market, users)
    })
  const send = fetch
  vi.stubGlobal('fetch', async (...args: Parameters<typeof fetch>) => {
    const stateBefore = state()
    const response = await send(...args)
    const { code } = (await response.clone().json()) as { code: number }
    if (code && state() !== stateBefore) faults.push(`${args[0]} was refused, and has changed something`)
    return response
  })

  while (steps.length < 300) {
    const index = random.integer(0, 1)
    const walker = present[index] as Walker
    await signInAs(walker.user.phone)
    const [name, act] = walker.next()
    steps.push(`${walker.user.uid} ${name}`)
    try {
      await act()
      done++
      if (name === 'closeAccount') present[index] = await enter(`139000${1000 + steps.length}0`)
    } catch (error) {
      if (!isRefused(error)) faults.push(error)
    }
    market.ahead += random.percent(40) ? random.integer(0, 3) * minute : random.percent(0.6) ? 20 * day : 0
    runInMarket(market, () => {
      catchUp(market)
      faults.push(...users.flatMap((user) => [...faultsOf(user)]), ...faultsAt(market, users))
      faults.push(...present.flatMap(({ promises }) => promises.map((check) => check())))
      const closed = users.filter((user) => !present.some((one) => one.user === user))
      faults.push(closed.some((user) => balanceOf(user).total) && 'a closed account has money')
    })
    expect(faults.filter(Boolean), `after ${steps.slice(-9).join(', ')}`).toEqual([])
  }
  expect(done).toBeGreaterThan(100)
})
