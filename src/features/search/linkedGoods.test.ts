import { beforeEach, expect, test, vi } from 'vitest'
import { openFreePurchasePage } from '~/features/freebuy/openers'
import { takeSearched } from '~/features/freebuy/searched'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { openWebPage } from '~/features/web/openers'
import { lookUpLinkedGoods, openLinkedGoods } from './linkedGoods'

vi.mock('~/features/freebuy/openers')
vi.mock('~/features/goods/openers')
vi.mock('~/features/web/openers')

beforeEach(() => void vi.clearAllMocks())

const item = { pid: 'm1', site_id: '3' }
const shop = { site_info: { web_domain: 'https://shop.example.jp' }, goods_detail: { pname: '茶碗' } }

test.each([
  ['goods that the service buys', { type: 1, data: item }, {}, openGoodsDetailPage],
  ['a shop that the app can show', { type: 2 }, shop, openWebPage],
  ['any other shop', { type: 2 }, { site_id: '0' }, openFreePurchasePage],
  ['what nobody can buy', { type: 4 }, {}, '当前站点暂不支持'],
  ['a goods that has no name in the service', { type: 1, data: { site_id: '3' } }, {}, '当前站点暂不支持'],
  ['a goods that its site has no more', { type: 0, data: { site_name: '煤炉' } }, {}, '在煤炉没有找到这件商品，可能已经售出'],
])('a link to %s leads where it can be bought, or says why not', async (_, lookup, parsed, expected) => {
  vi.stubGlobal('fetch', async (address: string) =>
    Response.json({ code: 0, msg: '', data: address.includes('getGoodsByOriginUrlV1') ? lookup : parsed }),
  )
  const goods = await lookUpLinkedGoods('https://shop.example.jp/1')
  if (typeof goods === 'string') return expect(goods).toBe(expected)
  openLinkedGoods(goods, {})
  const roads = [openGoodsDetailPage, openWebPage, openFreePurchasePage]
  expect(roads.filter((open) => vi.mocked(open).mock.calls.length)).toEqual([expected])
  // Only a search by a picture is noted.
  expect(takeSearched()).toBe(false)
})
