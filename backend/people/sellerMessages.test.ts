import { expect, test } from 'vitest'
import { goodsAskGetConfig, goodsAskSendMsg } from '~/api/goods/ask'
import { postGetThirdGoodsAskList } from '~/api/goods/remarks'
import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { auctionRound, isAuction } from '../catalogue/auctions.ts'
import { runInMarket } from '../catalogue/currentMarket.ts'
import { sell } from '../catalogue/generators/stock.ts'
import { type Goods, goods } from '../catalogue/goods.ts'
import { minute } from '../catalogue/time.ts'
import { balanceOf, reasons } from './balance.ts'
import { market, passTime, shopGoods, signIn } from './orders/testing.ts'

const ask = ({ pid }: Goods, count = '1') => goodsAskSendMsg(pid, 'photo', { count })
const questionsOn = ({ pid }: Goods) => postGetThirdGoodsAskList({ pid, page: 1, is_force: false })

async function signInRich() {
  const shopper = await signIn('13800001110')
  runInMarket(market, () => balanceOf(shopper).add(1000, reasons.charge))
  return () => balanceOf(shopper).total
}

test.each<[string, () => Goods | undefined]>([
  [
    'a sold-out item',
    () => {
      runInMarket(market, () => sell(shopGoods, shopGoods.stock))
      return shopGoods
    },
  ],
  [
    'an auction that has ended',
    () => {
      const auction = goods.filter(isAuction).find(({ stock }) => stock)
      market.ahead = auction ? auctionRound(auction).endsAt - Date.now() + 1000 : 0
      return auction
    },
  ],
  ['an item of the service’s own shop', () => goods.find(({ siteId, stock }) => siteId === siteIds.own && stock)],
])('a question about %s is refused and costs nothing', async (_, find) => {
  const money = await signInRich()
  const item = find() as Goods
  expect((await questionsOn(item)).can_send_ask).toBe(false)
  await expect(ask(item)).rejects.toThrow()
  expect(money()).toBe(1000)
})

test('a seller who is asked for photos adds new ones, until none are left', async () => {
  const money = await signInRich()
  for (const count of ['1', '5']) await ask(shopGoods, count)
  await expect(ask(shopGoods)).rejects.toThrow('没有更多')
  expect([money(), (await goodsAskGetConfig({ pid: shopGoods.pid })).ask_list.length]).toEqual([600, 2])
  await passTime(2 * minute)
  const photos = (await questionsOn(shopGoods)).list.flatMap(({ images }) => images)
  expect(new Set(photos).size).toBe(2)
  for (const photo of photos) expect(shopGoods.pictures.some((known) => photo.includes(known))).toBe(false)
})
