import { beforeEach, expect, test, vi } from 'vitest'
import { appParts } from '~/navigation/appParts'
import { layers } from '~/navigation/layers'
import { takeToast } from '~/ui/feedback/testing'
import type { Market, Shopper } from '~backend/market'
import { blocksOf } from '~backend/people/lists/blocks'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { blockGoodsFromMenu, blockSellerFromMenu, findSimilarFromMenu, longPressedGoods } from './GoodsLongPressMenuActions'

const goods = { pid: 'm1', pname: '泰迪熊 大号 70cm', site_id: '3', org_seller_id: 's1', price_jp: '12,800' }
const mobile = '13800000010'
let market: Market
const blocks = () => blocksOf(market.shoppers.get(mobile) as Shopper)

beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs(mobile)
})

async function answer(confirmed: boolean) {
  await vi.waitFor(() => expect(layers.top).toBeDefined())
  layers.top?.close(confirmed)
}

test("an item's menu blocks the item or seller only after a confirmation", async () => {
  const refused = blockGoodsFromMenu(goods)
  await answer(false)
  expect(await refused).toBe(false)
  expect(blocks().goods.size).toBe(0)

  const works = [blockGoodsFromMenu(goods), blockSellerFromMenu(goods)]
  await answer(true)
  await answer(true)
  expect(await Promise.all(works)).toEqual([true, true])
  expect(takeToast()).toBe('已屏蔽')
  expect(blocks().goods.get('m1')?.value).toMatchObject({ pname: goods.pname, price_jp: '12800', have_stock: '0' })
  expect([...blocks().sellers.keys()]).toEqual(['s1'])
  expect(await blockSellerFromMenu({ ...goods, org_seller_id: '0' })).toBe(false)
})

test('finding similar items opens a search, unless it fails or the user has left', async () => {
  const open = vi.fn(async () => true)
  appParts.openLink = open
  await findSimilarFromMenu(goods, () => true, { searchedSite: '13' })
  expect(open).toHaveBeenCalledWith(`vo://mall/search?${new URLSearchParams({ site_id: '13', keyword: '泰迪熊 大号' })}`, {
    scene: { kind: 'searchSingle', value: 'm1' },
    extra: { findSimilar: true },
  })
  await findSimilarFromMenu(goods, () => false)
  await findSimilarFromMenu({ ...goods, pname: '' }, () => true)
  expect(takeToast()).toBe('未找到相似商品')
  market.faults = [{ path: '/Search/getSimGoodsName', kind: 'error' }]
  await findSimilarFromMenu(goods, () => true)
  expect(takeToast()).toBe('查找相似失败')
  expect(open).toHaveBeenCalledTimes(1)
})

test('only one item at a time shows its menu', () => {
  longPressedGoods.press('a')
  longPressedGoods.press('b')
  longPressedGoods.release('a')
  expect(longPressedGoods.id).toBe('b')
})
