import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { userGetUserWalletInfo } from '~/api/account/account'
import { userLogout } from '~/api/account/session'
import { goodsDetail } from '~/api/goods'
import {
  collectCancelCollect,
  collectCollect,
  collectGetFilterOptions,
  collectGetListType1,
  collectGetListType2,
  collectGetListType3,
} from '~/api/lists/collect'
import { footPrintClearFootPrint, footPrintGetList } from '~/api/lists/footPrint'
import { auctionRound, isAuction } from '../../catalogue/auctions.ts'
import { variantsOf } from '../../catalogue/generators/variants.ts'
import { findGoods, type Goods, goods } from '../../catalogue/goods.ts'
import { sellers } from '../../catalogue/sellers.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'

beforeEach(() => void startMockBackEnd())
afterEach(() => void vi.useRealTimers())

async function all<Entry>(size: number, load: (page: number) => Promise<Entry[]>) {
  const entries: Entry[] = []
  for (let page = 1; ; page++) {
    const next = await load(page)
    entries.push(...next)
    if (next.length < size) return entries
  }
}
const savedGoods = (params = {}) => all(20, (page) => collectGetListType1({ page, ...params }))
const savedShops = (params = {}) => all(20, (page) => collectGetListType2({ page, ...params }))
const savedAuctions = (status: 0 | 1) => all(20, (page) => collectGetListType3({ page, status }))
const footprints = () => all(30, async (page) => (await footPrintGetList({ page, count: 30 })).list)

test.each(['13800001111', '13912345678', '18616161616'])(
  'the favourites and history of %s are as long as their counts, without duplicates',
  async (phone) => {
    await signInAs(phone)
    const saved = await savedGoods()
    const ids = [
      ...saved.map((entry) => entry.goods?.pid),
      ...(await savedShops()).map((entry) => entry.seller_info?.id),
      ...[...(await savedAuctions(1)), ...(await savedAuctions(0))].map((entry) => entry.goods?.pid),
    ]
    const seen = (await footprints()).map((entry) => entry.goods?.pid)
    const { user_collect_count, foot_print_cnt } = await userGetUserWalletInfo({})
    expect([new Set(ids).size, new Set(seen).size]).toEqual([user_collect_count, foot_print_cnt])
    expect([saved.length > 40, seen.length > 60]).toEqual([true, true])

    const notices = saved.map((entry) => entry.goods?.stock_validate_msg)
    expect(notices).toEqual(expect.arrayContaining(['', '已售罄', '已下架']))
    const gone = saved.find((entry) => entry.goods?.stock_validate_msg === '已下架')
    await expect(goodsDetail({ pid: gone?.goods?.pid ?? '' })).rejects.toThrow('商品不存在')
  },
)

const listed = goods.find((item) => !isAuction(item) && item.stock)?.pid ?? ''
const auction = goods.find(isAuction)?.pid ?? ''
const seller = sellers[5]?.id ?? ''

test.each([
  [1, listed, async () => (await collectGetListType1({ page: 1 })).map((entry) => entry.goods?.pid)],
  [2, seller, async () => (await collectGetListType2({ page: 1 })).map((entry) => entry.seller_info?.id)],
  [3, auction, async () => (await collectGetListType3({ page: 1, status: 1 })).map((entry) => entry.goods?.pid)],
] as const)('a favourite of type %i is saved once, until it is removed', async (type, value, list) => {
  await signInAs('13800001110')
  const count = async () => (await userGetUserWalletInfo({})).user_collect_count
  expect([await list(), await count()]).toEqual([[], 0])
  // Saving a favourite twice, as two windows may do, counts once.
  for (const _ of ['one window', 'another']) await collectCollect({ type, value })
  expect([await list(), await count()]).toEqual([[value], 1])
  await expect(collectCollect({ type, value: 'nowhere' })).rejects.toThrow('不存在')
  await expect(collectCancelCollect({ type, values: [] })).rejects.toThrow('请选择')
  await collectCancelCollect({ type, values: ['another', value] })
  expect([await list(), await count()]).toEqual([[], 0])
})

test('favourites can be searched, sorted, and filtered by site and availability', async () => {
  await signInAs('13800001111')
  const saved = await savedGoods()
  const name = saved[7]?.goods?.pname ?? ''
  expect((await savedGoods({ keyword: name })).map((entry) => entry.goods?.pname)).toContain(name)
  expect(await savedGoods({ keyword: '没有这种东西' })).toEqual([])

  const prices = (await savedGoods({ filter: 'price_asc' })).map((entry) =>
    Number(entry.goods?.final_price_jp.replaceAll(',', '')),
  )
  expect(prices).toEqual([...prices].sort((a, b) => a - b))
  const parts = [await savedGoods({ filter: 'available' }), await savedGoods({ filter: 'unavailable' })]
  expect(parts.flat().length).toBe(saved.length)

  const sites = new Set((await savedShops({ site_id: '3' })).map((entry) => entry.seller_info?.site_id))
  expect(sites).toEqual(new Set(['3']))
  const offers = await collectGetFilterOptions({})
  for (const { default: first, options } of Object.values(offers)) expect(options[0]?.key).toBe(first)
})

test('a favourite auction moves to the ended ones, and can be saved again when relisted', async () => {
  await signInAs('13800001110')
  const { endsAt, price } = auctionRound(findGoods(auction) as Parameters<typeof auctionRound>[0])
  await collectCollect({ type: 3, value: auction })
  expect([(await savedAuctions(1)).length, (await goodsDetail({ pid: auction })).is_collect]).toEqual([1, true])

  vi.useFakeTimers({ now: endsAt + 20 * 60_000, toFake: ['Date'] })
  expect(await savedAuctions(1)).toEqual([])
  const [over] = await savedAuctions(0)
  const state = over?.goods?.others.auction
  expect(state?.auction_end_time).toBe(Math.round(endsAt / 1000))
  expect(Number(state?.current_price_jp.replaceAll(',', ''))).toBeGreaterThanOrEqual(price)

  expect((await goodsDetail({ pid: auction })).is_collect).toBe(false)
  await collectCollect({ type: 3, value: auction })
  expect([(await savedAuctions(1)).length, (await savedAuctions(0)).length]).toEqual([1, 0])
})

test('the history starts with the latest item, and lists all its colours once', async () => {
  await goodsDetail({ pid: listed })
  await signInAs('13800001111')
  const footprintsBefore = await footprints()
  const isNew = ({ pid }: Goods) => footprintsBefore.every((entry) => entry.goods?.pid !== pid)
  const dress = goods.find((item) => isNew(item) && Number(variantsOf(item)?.list.length) > 2) as Goods
  const colours =
    variantsOf(dress)
      ?.list.slice(0, 3)
      .map((variant) => variant.goods.pid) ?? []
  for (const pid of colours) await goodsDetail({ pid })
  const again = footprintsBefore.findLast((entry) => !entry.goods?.stock_validate_msg)?.goods?.pid ?? ''
  await goodsDetail({ pid: again })
  const after = (await footprints()).map((entry) => entry.goods?.pid)
  expect(after.slice(0, 3)).toEqual([again, colours[2], footprintsBefore[0]?.goods?.pid])
  expect(after.length).toBe(footprintsBefore.length + 1)

  await footPrintClearFootPrint({})
  expect([await footprints(), (await userGetUserWalletInfo({})).foot_print_cnt]).toEqual([[], 0])
  await userLogout({})
  await expect(footPrintGetList({ page: 1, count: 30 })).rejects.toMatchObject({ code: 401 })
})
