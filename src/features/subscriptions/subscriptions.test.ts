import { beforeEach, expect, test } from 'vitest'
import { userBindInviter, userGetPersonalInfo } from '~/api/account/account'
import { userSearchBlockSetSellerBlocked } from '~/api/lists/searchBlocks'
import {
  newGoodsSubscribeDelete,
  newGoodsSubscribeGetSubscribeDetail,
  newGoodsSubscribeGetSubscribeList,
  newGoodsSubscribeMarkAsRead,
  newGoodsSubscribeReopen,
  newGoodsSubscribeStop,
  newGoodsSubscribeSubscribeSearch,
  newGoodsSubscribeSubscribeSeller,
} from '~/api/lists/subscriptions'
import { sellerGetGoodsList } from '~/api/sellers/sellers'
import { signIn } from '~/features/signin/signIn'
import { sellersOf } from '~backend/catalogue/sellers'
import { day, minute } from '~backend/catalogue/time'
import type { Market } from '~backend/market'
import { loseResponseOf, startMockBackEnd } from '~backend/testing'

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

const sellers = sellersOf('3').map(({ id }) => id)
const watch = (sellerId = sellers[3] ?? '') => newGoodsSubscribeSubscribeSeller({ siteId: '3', sellerId, withSoldOut: false })
const unseen = () => newGoodsSubscribeGetSubscribeDetail({ sort: '', direction: 'asc', is_read: 0 })
const points = async () => (await userGetPersonalInfo({})).score_info.score

test('new goods of a seller cost points once, and end with the subscription', async () => {
  await signIn('13800001111', '8888')
  const [unseenBefore, pointsBefore] = [await unseen(), await points()]
  await watch()
  expect(await unseen()).toEqual(unseenBefore)
  market.ahead += minute
  const after = await unseen()
  const found = after.slice(0, after.length - unseenBefore.length)
  expect(found.length).toBeGreaterThan(0)
  expect(found.every(({ site_id, price_jp }) => site_id === '3' && price_jp > 0)).toBe(true)
  const offered = await sellerGetGoodsList({ seller_id: sellers[3] ?? '', page_id: '0' })
  expect(offered.list.map(({ pid }) => pid)).toEqual(expect.arrayContaining(found.map(({ pid }) => pid)))
  expect(await points()).toBe(pointsBefore - 10)
  expect((await userGetPersonalInfo({})).new_goods_subcribe).toEqual({ unread_total: after.length, has_subscribe: true })

  await newGoodsSubscribeMarkAsRead([found[0]?.id ?? ''])
  expect(await unseen()).toHaveLength(after.length - 1)
  for (const { id } of await newGoodsSubscribeGetSubscribeList({})) await newGoodsSubscribeStop({ subscribe_id: id })
  market.ahead += 3 * day
  expect(await unseen()).toHaveLength(after.length - 1)
  await newGoodsSubscribeMarkAsRead()
  expect(await unseen()).toEqual([])
})

test('new goods of a blocked seller cost no points', async () => {
  await signIn('13800001111', '8888')
  await watch()
  const pointsBefore = await points()
  await userSearchBlockSetSellerBlocked(true, { org_seller_id: sellers[3] ?? '', site_id: '3', name: '', avatar: '' })
  market.ahead += minute
  expect(await points()).toBe(pointsBefore)
})

test('a subscription to a search applies its filters, and is returned as saved', async () => {
  await signIn('13800001111', '8888')
  const filter = { 'filter[price]': '5000,60000' }
  const search = { query: '相机', sort: 'price_asc', filter, original: false, translate: true }
  await newGoodsSubscribeSubscribeSearch({ siteId: '13', ...search })
  const [saved] = await newGoodsSubscribeGetSubscribeList({})
  expect(saved).toMatchObject({ seller_id: '', site_id: '13', status: 1 })
  expect(saved?.params?.post).toEqual({ ...search, siteIds: ['13'] })
  const unseenBefore = await unseen()
  market.ahead += minute
  const found = (await unseen()).slice(0, -unseenBefore.length)
  expect(found.length).toBeGreaterThan(0)
  for (const { site_id, price_jp } of found) {
    expect(site_id).toBe('13')
    expect(price_jp).toBeGreaterThanOrEqual(5000)
    expect(price_jp).toBeLessThanOrEqual(60_000)
  }
})

test('the back end refuses subscriptions that are unpaid, unknown, empty, repeated or too many', async () => {
  await signIn('13800001110', '8888')
  await expect(watch()).rejects.toThrow('积分不足，每次通知需要10积分')
  await userBindInviter({ inviter_code: 'CX8888' })
  await expect(watch('1')).rejects.toThrow('该店铺不存在或已关闭')
  const nothing = { siteId: '3', query: ' ', sort: '', filter: {}, original: false, translate: false }
  await expect(newGoodsSubscribeSubscribeSearch(nothing)).rejects.toThrow('请填写要订阅的搜索关键词')
  for (const id of sellers.slice(0, 5)) await watch(id)
  await expect(watch(sellers[0])).rejects.toThrow('您已订阅过')
  await expect(watch(sellers[5])).rejects.toThrow('当前会员等级最多可订阅5条')
  const [{ id: subscribe_id } = { id: '' }] = await newGoodsSubscribeGetSubscribeList({})
  await newGoodsSubscribeStop({ subscribe_id })
  await watch(sellers[5])
  await expect(newGoodsSubscribeReopen({ subscribe_id })).rejects.toThrow('当前会员等级最多可订阅5条')
  loseResponseOf('/NewGoodsSubscribe/delete', 2)
  await expect(newGoodsSubscribeDelete({ subscribe_id })).rejects.toThrow('网络')
  // The first request arrived, so the subscription is gone, and deleting it again succeeds.
  await newGoodsSubscribeDelete({ subscribe_id })
  await expect(newGoodsSubscribeReopen({ subscribe_id })).rejects.toThrow('该订阅不存在或已删除')
})

test('the back end refuses to start or restart a subscription to a blocked seller', async () => {
  await signIn('13800001111', '8888')
  const seller = { org_seller_id: sellers[3] ?? '', site_id: '3', name: '', avatar: '' }
  await userSearchBlockSetSellerBlocked(true, seller)
  await expect(watch()).rejects.toThrow('您已屏蔽该卖家')
  await userSearchBlockSetSellerBlocked(false, seller)
  await watch()
  const [{ id } = { id: '' }] = await newGoodsSubscribeGetSubscribeList({})
  await newGoodsSubscribeStop({ subscribe_id: id })
  await userSearchBlockSetSellerBlocked(true, seller)
  await expect(newGoodsSubscribeReopen({ subscribe_id: id })).rejects.toThrow('您已屏蔽该卖家')
})
