import { beforeEach, expect, test } from 'vitest'
import { sendApiRequest } from '~/api/client/request'
import { userSearchBlockSetGoodsBlocked, userSearchBlockSetSellerBlocked } from '~/api/lists/searchBlocks'
import { findGoods, goods } from '../../catalogue/goods.ts'
import { usedOffersOf } from '../../catalogue/offers.ts'
import { siteLink } from '../../catalogue/records.ts'
import { sellersOf } from '../../catalogue/sellers.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'

beforeEach(async () => {
  startMockBackEnd()
  await signInAs('13800001110')
})

const [shop] = sellersOf('4')
const offer = goods.find((item) => item.siteId === '1' && item.isNew && usedOffersOf(item).length > 2)
const pid = offer?.pid ?? ''

interface Case {
  path: string
  asked?: object
  /** Whether this is the list on the blocked seller's own page, which still shows their goods. */
  isOfSeller?: boolean
}

test.each<Case>([
  { path: '/Page/index' },
  { path: '/Page/getCardPageList', asked: { page_id: 'site-1' } },
  { path: '/Page/getIndexRecommendListV1' },
  { path: '/Search/getGoodsList', asked: { keyword: '相机' } },
  { path: '/Goods/relation', asked: { pid } },
  { path: '/Goods/getUsedList', asked: { url: offer && siteLink(offer), page: 1 } },
  { path: '/Live/getOtherGoods', asked: { pid }, isOfSeller: true },
  { path: '/Seller/indexV1', asked: { seller_id: shop?.id }, isOfSeller: true },
])('$path leaves out blocked goods and the goods of blocked sellers', async ({ path, asked = {}, isOfSeller }) => {
  const fetchPids = async () => {
    const response = JSON.stringify(await sendApiRequest(path, { params: { ...asked } }))
    return [...response.matchAll(/goods_detail\?pid=([^"&]+)/g)].map(([, id = '']) => id)
  }
  const [first = '', second = ''] = new Set(await fetchPids())
  await userSearchBlockSetGoodsBlocked(true, { pid: first, pname: '', pimg: '', site_id: '', have_stock: 1, price_jp: '' })
  const org_seller_id = findGoods(second)?.seller.id ?? ''
  await userSearchBlockSetSellerBlocked(true, { org_seller_id, site_id: '', name: '', avatar: '' })
  const after = await fetchPids()
  expect(after).not.toContain(first)
  expect(after.includes(second)).toBe(Boolean(isOfSeller))
})

test("a site's page has no heading for a section whose sellers are all blocked", async () => {
  const headings = async () => {
    const response = JSON.stringify(await sendApiRequest('/Page/getCardPageList', { params: { page_id: 'site-8' } }))
    return ['正在降价', '刚刚上架'].filter((name) => response.includes(name))
  }
  expect(await headings()).toEqual(['正在降价', '刚刚上架'])
  for (const { id } of sellersOf('8'))
    await userSearchBlockSetSellerBlocked(true, { org_seller_id: id, site_id: '', name: '', avatar: '' })
  expect(await headings()).toEqual([])
})
