import { beforeEach, expect, test, vi } from 'vitest'
import { openFreePurchasePage } from '~/features/freebuy/openers'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { openWebPage } from '~/features/web/openers'
import { takeFoundByPicture } from './foundByPicture'
import { lookUpLinkedGoods, openLinkedGoods } from './linkedGoods'

vi.mock(import('~/features/freebuy/openers'))
vi.mock(import('~/features/goods/openers'))
vi.mock(import('~/features/web/openers'), async (original) => ({ ...(await original()), openWebPage: vi.fn() }))

beforeEach(() => void vi.clearAllMocks())

const item = { pid: 'm1', site_id: '3' }
const shop = { site_info: { web_domain: 'https://shop.example.jp' }, goods_detail: { pname: '茶碗' } }

test.each([
  ['an item that the service buys', { type: 1, data: item }, {}, openGoodsDetailPage],
  ['an item of a shop with a website', { type: 2 }, shop, openWebPage],
  ['an item of any other shop', { type: 2 }, { site_id: '0' }, openFreePurchasePage],
  ['an unsupported site', { type: 4 }, {}, '当前站点暂不支持'],
  ['an item without an id', { type: 1, data: { site_id: '3' } }, {}, '当前站点暂不支持'],
  ['an item that is gone', { type: 0, data: { site_name: '煤炉' } }, {}, '在煤炉没有找到这件商品，可能已经售出'],
])('a link to %s opens its page or says why not', async (_, lookup, parsed, expected) => {
  vi.stubGlobal('fetch', async (url: string) =>
    Response.json({ code: 0, msg: '', data: url.includes('getGoodsByOriginUrlV1') ? lookup : parsed }),
  )
  const goods = await lookUpLinkedGoods('https://shop.example.jp/1')
  if (typeof goods === 'string') return expect(goods).toBe(expected)
  openLinkedGoods(goods, {})
  const pages = [openGoodsDetailPage, openWebPage, openFreePurchasePage]
  expect(pages.filter((open) => vi.mocked(open).mock.calls.length)).toEqual([expected])
  // Only a search by a picture is noted.
  expect(takeFoundByPicture()).toBe(false)
})

test('a text without a link asks for the whole link', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, msg: '', data: { type: 4 } }))
  expect(await lookUpLinkedGoods('茶碗')).toBe('请粘贴商品页面的完整链接')
})
