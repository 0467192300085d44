import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import { userSearchBlockSetGoodsBlocked, userSearchBlockSetSellerBlocked } from '~/api/lists/searchBlocks'
import { signIn } from '~/features/signin/signIn'
import { appParts } from '~/navigation/appParts'
import { layers } from '~/navigation/layers'
import { userStore } from '~/stores/user/user'
import { takeToast } from '~/ui/feedback/testing'
import { onSaleBy } from '~backend/catalogue/goods'
import { sellersOf } from '~backend/catalogue/sellers'
import type { Market } from '~backend/market'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { Seller } from './Seller'
import { toggleBlocked } from './SellerRelation'

const someone = sellersOf('3').find(({ id }) => onSaleBy(id).length > 40)
let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signIn('13800001110', '8888')
})

async function visited(id = someone?.id ?? '') {
  const seller = new Seller(id, '3')
  await waitUntil(() => seller.details.value !== undefined && seller.goods.hasLoaded)
  return seller
}
const names = (seller: Seller) => seller.goods.items.map(({ pname }) => pname)

test("a failed search in a seller's goods keeps the list, which can load more", async () => {
  const seller = await visited()
  const namesBefore = names(seller)
  market.faults = [{ path: '/Seller/searchGoods', kind: 'refuse', message: '稍后再试', times: 1 }]
  await seller.search('帆布')
  expect(takeToast()).toBe('稍后再试')
  expect(names(seller)).toEqual(namesBefore)
  await seller.goods.loadMore()
  expect(names(seller)).toHaveLength(2 * namesBefore.length)

  await seller.search(namesBefore[0] ?? '')
  expect(names(seller)).toContain(namesBefore[0])
  expect(names(seller)).not.toEqual(namesBefore)
  await seller.search('')
  expect(names(seller)).toEqual(namesBefore)
})

test('blocking a seller asks first, and keeps their goods on their own page', async () => {
  const seller = await visited()
  const { relation } = seller.details.value ?? {}
  const listener = vi.fn()
  const stop = appEvents.subscribe('blocked', listener)
  const answer = async (confirmed: boolean) => {
    const work = relation?.toggleBlocked()
    await vi.waitFor(() => expect(layers.top).toBeDefined())
    layers.top?.close(confirmed)
    await work
  }
  await answer(false)
  expect(relation?.isBlocked).toBe(false)
  await answer(true)
  stop()
  expect(relation?.isBlocked).toBe(true)
  expect(listener).toHaveBeenCalledExactlyOnceWith({ org_seller_id: someone?.id, site_id: '3' })
  const again = await visited()
  expect(again.details.value?.relation?.isBlocked).toBe(true)
  expect(names(again)).toEqual(names(seller))
})

test("items that are blocked elsewhere disappear from the seller's page", async () => {
  const seller = await visited()
  const [first] = seller.goods.items
  const { pid = '' } = first ?? {}
  await userSearchBlockSetGoodsBlocked(true, { pid, pname: '', pimg: '', site_id: '3', have_stock: 1, price_jp: '' })
  appEvents.publish('blocked', { pid, site_id: '3' })
  await Promise.resolve()
  expect(seller.goods.items).not.toContain(first)
  expect((await visited()).goods.items.map((goods) => goods.pid)).not.toContain(pid)
  seller.dispose()
})

test('if the user already blocks the seller, signing in to do so asks nothing more', async () => {
  const seller = await visited()
  const { org_seller_id = '', site_id = '' } = seller.details.value?.relation?.info ?? {}
  await userSearchBlockSetSellerBlocked(true, { org_seller_id, site_id, name: '', avatar: '' })
  userStore.logOutLocally()
  const stranger = await visited()
  appParts.signIn = () => signIn('13800001110', '8888')
  await toggleBlocked(stranger.details)
  expect(layers.top).toBeUndefined()
  expect(stranger.details.value?.relation?.isBlocked).toBe(true)
})

test('after a sign-in, the page shows again that the seller is followed', async () => {
  const seller = await visited()
  await seller.details.value?.relation?.toggleFollowed()
  expect((await visited()).details.value?.relation?.isFollowed).toBe(true)
  userStore.logOutLocally()
  await signIn('13800001110', '8888')
  await vi.waitFor(() => expect(seller.details.value?.relation?.isFollowed).toBe(true))
})

test("a seller's page distinguishes a seller who is gone from a failed request", async () => {
  expect((await visited('1')).details.value).toEqual({})
  market.faults = [{ path: '/Seller/index', kind: 'refuse', message: '稍后再试' }]
  const unreached = new Seller(someone?.id ?? '', '3')
  await waitUntil(() => unreached.details.failure !== '')
  expect(unreached.details.value).toBeUndefined()
})

test('a seller without a translation yet keeps their own name, and is requested again', async () => {
  const seller = await visited()
  const send = fetch
  const translate = vi.fn(() => Response.json({ code: 0, data: null }))
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) =>
    url.includes('/Translate/getSellerDetailZh') ? translate() : send(url, init),
  )
  const { name } = seller
  await seller.toggleTranslation()
  expect([seller.isTranslated, seller.name]).toEqual([true, name])
  await seller.toggleTranslation()
  await seller.toggleTranslation()
  expect(translate).toHaveBeenCalledTimes(2)
})
