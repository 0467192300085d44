import { expect, test, vi } from 'vitest'

const modules = import.meta.glob<Record<string, unknown>>(['./*/*.ts', '!./client/*', '!./**/*.test.ts'], { eager: true })
const operations = Object.fromEntries(Object.values(modules).flatMap(Object.entries))

/**
 * Calls an operation without arguments, to which the back end responds with `data`. Returns the result and the method of the
 * request, if one was sent.
 */
async function ask(name: string, data: unknown) {
  const sent = vi.fn(async (_url: string, _request: RequestInit) => Response.json({ code: 0, data }))
  vi.stubGlobal('fetch', sent)
  const result = await (async () => operations[name]({}, {}))().catch(() => 'a failure')
  return { result, method: sent.mock.calls[0]?.[1].method }
}

/** Operations whose response a page can do without. */
const extras = [
  'aiSearchShowFilters',
  'goodsGetRelShopWords',
  'searchGetRecommendShop',
  'searchGetUserSearchConfig',
  'translateGetSellerDetailZh',
  'userGetExpireScore',
]
/** Operations whose response is read later, is a file, or isn't under `data`. */
const unread = ['skinGetList', 'expressGetGoodsQrCode', 'recommendGetItemToItemGoods', 'userGetConfig', 'userVipGetUserPrivilege']

const reading = Object.keys(operations).filter(
  (name) => typeof operations[name] === 'function' && ![...extras, ...unread].includes(name),
)

test('no GET operation accepts a text or number as a record or list', async () => {
  const fooled: string[] = []
  let requestCount = 0
  for (const name of reading) {
    for (const data of ['x', 7]) {
      const { result, method } = await ask(name, data)
      if (method !== 'GET') continue
      requestCount++
      if (typeof result === 'object') fooled.push(name)
    }
  }
  expect(fooled).toEqual([])
  expect(requestCount).toBeGreaterThan(200)
})

test('a missing list is an empty one or a failure', async () => {
  const others: string[] = []
  for (const name of reading) {
    const { result, method } = await ask(name, [])
    if (method !== 'GET' || !Array.isArray(result)) continue
    const { result: missing } = await ask(name, null)
    if (missing !== 'a failure' && !Array.isArray(missing)) others.push(name)
  }
  expect(others).toEqual([])
})

test.each([
  ['cartGetCartNum', null],
  ['cartGetList', []],
  ['cartGetList', { list: 'x' }],
  ['collectGetListType1', {}],
  ['couponGetList', { not_use_list: 'x', used_list: [], expired_list: [] }],
  ['coinPrizes', { data: 'x' }],
  ['coinRaffleDetail', { id: '1', prizes: 'x' }],
  ['coinRaffleDetail', { id: '1', prizes: { A: 'x' } }],
  ['messageGetMessageCenterByUid', { unread_message_count: 3 }],
  ['messageGetMessageCenterByUid', { list: [] }],
  ['orderBuyNowPreview', { goods_list: [{ pid: '1' }] }],
  ['orderBuyNowPreview', { goods_list: [], detail: { pay_amount_jp: '100' } }],
  ['orderGetListV1', { list: 'x' }],
  ['orderGetOrderAddressList', 'x'],
  ['orderGetWarehouseVideoUrl', []],
  ['orderGoodsGetDiscardPrice', 'x'],
  ['pageGetCardPageList', { card_list: 'x', page_info: {} }],
  ['payGetPayTypeListByOrderSn', { pay_type_list: [{ pay_id: '1' }] }],
  ['sellerIndex', { info: 'x' }],
  ['sellerGetShopList', { list: 'x' }],
  ['splitGetDetail', {}],
  ['userSearchBlockBlockedSellers', { list: 'x' }],
  ['userVipIndex', { level: 'x', coupon_detail: [] }],
  ['valueAddServiceGetReweighStatus', {}],
])('%s fails if essential data is missing or unreadable: %j', async (name, data) => {
  expect((await ask(name, data)).result).toBe('a failure')
})

/**
 * If a missing status were read as 0, the app would offer to pay, show a post as under review or a site as new, or refuse to
 * merge orders.
 */
test.each([
  ['auctionGetList', [{ id: '1' }]],
  ['commentGetCommentList', [{ score: '5' }]],
  ['freePurchaseGetSiteInfo', { site_name: '小鹿窑' }],
  ['orderGetCanCombineOrderList', { order_list: [], express_list: [], review: { tips: '…' } }],
])('%s leaves a missing status undefined', async (name, data) => {
  const { result } = await ask(name, data)
  const [about] = [result].flat() as { status?: number; review?: { status?: number } }[]
  expect(about).toBeDefined()
  expect((about?.review ?? about)?.status).toBeUndefined()
})

test.each([
  ['auctionGetList', null, []],
  ['userGetUserAuthListByUid', null, []],
  ['couponGetBundleOrderList', null, { list: [] }],
  ['valueAddServiceGetOrderValueAddServiceList', {}, []],
  ['postGetKeywordByWord', null, []],
  ['coinRaffles', { next_page_url: null }, { data: [] }],
  ['expressGetOrderDeclareInfo', { total_order_price_jp: 900 }, { total_order_price_jp: 900, order_goods_list: [] }],
  ['cartGetList', { invalid_list: [{ id: 7 }] }, { list: [], invalid_list: [{ id: '7' }] }],
  ['collectGetFilterOptions', [], { 1: { options: [] } }],
  ['orderGoodsGetDiscardOrderGoodsList', null, { order_list: [] }],
  ['orderGoodsGetDiscardPrice', {}, { total_price_jp: '', description: '' }],
  ['orderGetCanCombineOrderList', null, { order_list: [], express_list: [] }],
  ['orderGetCanCombineOrderList', { order_list: { 7: { order_sn: 'A1' } } }, { order_list: [{ order_sn: 'A1' }] }],
  ['orderGetListV1', [], { list: [] }],
  ['orderGetListV1', { sort_meta: { current: 'paid' } }, { list: [], sort_meta: { current: 'paid' } }],
  ['orderGetOrderAddressList', { user_address: null, order_address: { consignee: '李白' } }, { user_address: [] }],
  ['goodsPoolSearch', [], []],
  ['newGoodsSubscribeGetSubscribeDetail', null, []],
  ['pageGetIndexRecommendListV1', {}, { list: [] }],
  ['recommendGetItemToItemGoods', null, { similar_products: [], has_more: false }],
  ['sellerGetGoodsList', [], { list: [], has_next: false }],
  ['siteGetAllCat', [], []],
  ['siteGetGoods', [], { items: [] }],
  ['siteGetSubCat', null, []],
  ['expressGetBufferMaterialList', null, { can_select: false, materials: [] }],
  ['expressGetCustomsReport', { parcel_tax_fee_jp: '0' }, { list: [] }],
  ['expressGetExpressDiffPriceDetail', {}, { list: [] }],
  ['expressGetExpressStatInfo', [], { total_declare_count: 0, port_list: [] }],
  ['expressGetUserApplyFilingDetail', { passed_goods_list: null }, { passed_goods_list: [], wait_goods_list: [] }],
  ['footPrintGetList', {}, { list: [] }],
  ['freePurchaseGetList', null, { list: [] }],
  ['orderGetShippingEstimateV2', [], { items: [], total: 0 }],
  ['pageGetCardPageList', { page_info: { title: '春祭' } }, { card_list: [], page_info: { title: '春祭' } }],
  ['postGetThirdCommentList', null, { list: [], has_next: false }],
  ['searchGetGoodsList', {}, { list: [], next_page: false }],
  ['searchGetSortList', null, { list: [] }],
  ['splitGetDetail', { remaining_goods: [{ order_goods_id: 7 }] }, { bound_packages: [] }],
  ['translateGetGoodsDetailZh', [], { detail: [], introduce_group: [] }],
  ['userSearchBlockBlockedGoods', null, { list: [], has_more: false }],
])('%s reads a missing list as empty, and numbered members as a list: %j', async (name, data, expected) => {
  expect((await ask(name, data)).result).toMatchObject(expected)
})

test.each([
  ['commentGetOrderCommentConfig', (goods: object) => ({ order_goods_list: [goods] })],
  ['freePurchaseGetOrderList', (goods: object) => [{ order_sn: 'F1', order_goods_list: [goods] }]],
])('%s never shows ordered items as sold out', async (name, listing) => {
  const { result } = await ask(name, listing({ pname: '茶碗', have_stock: 0 }))
  expect(result).toMatchObject(listing({ pname: '茶碗', have_stock: undefined }))
})

test('a service with an unreadable list of free services is left out', async () => {
  const services = [
    { title: '稳途护' },
    { title: '鉴定', give_service_list: 'x' },
    { title: '加固', give_service_list: [1, 2.7] },
  ]
  const { result } = await ask('valueAddServiceGetConfigV1', { service_list: [{ service_list: services }] })
  const read = [
    { title: '稳途护', give_service_list: [] },
    { title: '加固', give_service_list: [1, 2] },
  ]
  expect(result).toMatchObject({ service_list: [{ service_list: read }] })
})
