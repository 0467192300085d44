import { beforeEach, expect, test } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import {
  coinAccount,
  coinChanges,
  coinExchange,
  coinOffers,
  coinRaffleDetail,
  coinRaffleDraw,
  coinRaffles,
  raffleStages,
} from '~/api/activities/coinMarket'
import { coinPrizeDetail, coinPrizeReceived, coinPrizeSetAddress, coinPrizes, prizeStatus } from '~/api/activities/coinPrizes'
import { noServices } from '~/api/checkout/serviceKinds'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { findGoods, goods } from '../../catalogue/goods.ts'
import { day, minute } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'
import { ordersOf } from '../orders/index.ts'
import { coinMarketOf } from './coinMarket.ts'
import { acceptInvitation } from './invitations.ts'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  market = startMockBackEnd()
})

const balance = async () => (await coinAccount({}))?.balance ?? 0

async function raffle(title: string) {
  const stages = await Promise.all(Object.values(raffleStages).map((type) => coinRaffles({ type, page: 1 })))
  const found = stages.flatMap(({ data }) => data).find((one) => one.title.startsWith(title))
  if (!found) throw new Error(`no raffle ${title}`)
  return { activity_id: found.id }
}

async function left(params: { activity_id: string }) {
  const { prizes } = await coinRaffleDetail(params)
  return [...prizes.values()].flat().reduce((sum, { blocked_stock = 0 }) => sum + blocked_stock, 0)
}

test('each raffle draw takes one prize and its price, until none is left', async () => {
  await signInAs('13800001111')
  const toys = await raffle('昭和玩具箱')
  const balanceBefore = await balance()
  const won = new Set<string>()
  for (let pieces = 8; pieces > 0; pieces--) {
    expect(await left(toys)).toBe(pieces)
    won.add((await coinRaffleDraw(toys)).award.id)
  }
  expect(won.size).toBe(8)
  await expect(coinRaffleDraw(toys)).rejects.toThrow('奖品已全部抽完')
  expect(await balance()).toBe(balanceBefore - 80)
})

test('at any time, a raffle is running and another is coming, and each round has new prizes', async () => {
  await signInAs('13800001111')
  const toys = await raffle('昭和玩具箱')
  await coinRaffleDraw(toys)
  expect(await left(toys)).toBe(7)
  const halfDays = Array.from({ length: 120 }, (_, index) => index / 2)
  const daysWithout = halfDays.filter((days) => {
    market.ahead = days * day
    return runInMarket(market, () => !coinMarketOf(market).running.length || !coinMarketOf(market).soon.length)
  })
  expect(daysWithout).toEqual([])
  expect(await left(toys)).toBe(8)
})

test('of two exchanges for the last prize, only one succeeds and costs coins', async () => {
  await signInAs('13800001111')
  const target = `/pages/index/index?inviter_id=${market.shoppers.get('13800001111')?.uid}`
  while ((await balance()) < 800) {
    try {
      runInMarket(market, () => acceptInvitation(market, target))
    } catch {
      market.ahead += day
    }
  }
  const balanceBefore = await balance()
  const otter = (await coinOffers({})).find(({ title }) => title === '毛绒水獭')
  const tries = await Promise.allSettled([1, 2].map(() => coinExchange({ prize_id: otter?.id ?? '' })))
  expect(tries.map(({ status }) => status)).toEqual(['fulfilled', 'rejected'])
  expect(await balance()).toBe(balanceBefore - 380)
})

test('a refused draw or exchange costs no coins, and gives the reason', async () => {
  await signInAs('13800001110')
  const offers = await coinOffers({})
  const exchange = (title: string) => coinExchange({ prize_id: offers.find((offer) => offer.title === title)?.id ?? '' })
  await expect(coinRaffleDraw(await raffle('新春大赏'))).rejects.toThrow('活动还没有开始')
  await expect(coinRaffleDraw(await raffle('胶片时光赏'))).rejects.toThrow('活动已结束')
  await expect(coinRaffleDraw({ activity_id: '7' })).rejects.toThrow('活动不存在')
  await expect(exchange('水彩画集')).rejects.toThrow('奖品已兑完')
  await expect(exchange('贴纸套装')).rejects.toThrow('柚子币不足，还差10枚')
  expect(await balance()).toBe(50)
})

test('a prize is sent to the first address chosen, and only its owner sees it', async () => {
  await signInAs('13800001111')
  const { award } = await coinRaffleDraw(await raffle('昭和玩具箱'))
  const { id } = award
  const [home, office] = (await userGetAddress({})).map((address) => address.id) as [string, string]
  const status = async () => (await coinPrizeDetail({ prize_id: id })).status
  await expect(coinPrizeReceived({ id })).rejects.toThrow('奖品还没有寄出')
  await coinPrizeSetAddress({ id, addr_id: home })
  await coinPrizeSetAddress({ id, addr_id: home })
  await expect(coinPrizeSetAddress({ id, addr_id: office })).rejects.toThrow('奖品已在准备寄出，不能修改地址')
  expect(await status()).toBe(prizeStatus.waiting)

  market.ahead = 2 * minute
  const { express_no, addr } = await coinPrizeDetail({ prize_id: id })
  expect([await status(), express_no, addr?.id]).toEqual([prizeStatus.sent, expect.stringMatching(/^SF\d{13}$/), home])
  const prizeMessages = async () =>
    (await messageGetMessageListByUidAndType({ type: 3, count: 20 })).filter(({ title }) => title === '奖品已寄出')
  expect(await prizeMessages()).toHaveLength(2)

  await coinPrizeReceived({ id })
  await coinPrizeReceived({ id })
  expect(await status()).toBe(prizeStatus.done)
  expect((await prizeMessages())[0]?.action).toBe(`vo://mall/prizes?status=${prizeStatus.done}`)
  await signInAs('13800001112')
  await expect(coinPrizeDetail({ prize_id: id })).rejects.toThrow('奖品不存在')
})

test('an order earns coins when its goods are bought, not when it is paid', async () => {
  await signInAs('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  const item = findGoods(goods.find(({ auction, stock }) => !auction && stock > 0)?.pid ?? '')
  if (!item) throw new Error('nothing on sale')
  runInMarket(market, () => {
    const orders = ordersOf(shopper)
    const quote = orders.quote([{ goods: item, count: 1, services: noServices }])
    orders.pay(orders.place(quote, { options: {} }))
  })
  expect(await balance()).toBe(50)
  market.ahead += 2 * minute
  expect(await balance()).toBe(70)
  const changes = await coinChanges({})
  expect(changes.map(({ reward }) => reward.balance)).toEqual([20, 50])
})

test('a member starts with prizes in every state, on two pages', async () => {
  await signInAs('13800001111')
  const { data, next_page_url } = await coinPrizes({ status: prizeStatus.all, page: 1 })
  const rest = await coinPrizes({ status: prizeStatus.all, page: 2 })
  const all = [...data, ...rest.data]
  expect([Boolean(next_page_url), rest.next_page_url, all.length]).toEqual([true, '', 7])
  expect(new Set(all.map(({ status }) => status)).size).toBe(5)
  expect(all.reduce((sum, { prize }) => sum + Number(prize.price), 0)).toBe(500)
  for (const status of [0, 1, 2, 4]) {
    const own = await coinPrizes({ status, page: 1 })
    expect(own.data).toEqual(all.filter((prize) => prize.status === status))
  }
})
