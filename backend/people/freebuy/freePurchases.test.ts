import { beforeEach, expect, test } from 'vitest'
import { shippingAddress, userGetAddress, userSaveAddress } from '~/api/account/address'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { cartUserAddCart } from '~/api/checkout/cart'
import { cheaperTypes, orderCheapPreview } from '~/api/checkout/checkout'
import { noServices } from '~/api/checkout/serviceKinds'
import {
  freePurchaseAttachValueAddService,
  freePurchaseFreePurchasePreview,
  freePurchaseSubmitReview,
} from '~/api/freebuy/application'
import { applicationStatus } from '~/api/freebuy/codes'
import * as api from '~/api/freebuy/freePurchase'
import { findShopByUrl, type RequestShop, shopOffers } from '../../catalogue/freebuy/shopGoods.ts'
import { goods } from '../../catalogue/goods.ts'
import { serviceFee } from '../../catalogue/prices/fees.ts'
import { day, minute } from '../../catalogue/time.ts'
import type { Market, Shopper } from '../../market.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'
import { ordersOf } from '../orders/index.ts'
import { markUsed, usableCoupons } from '../rewards/coupons.ts'

const member = '13800001115'
let market: Market

beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs(member)
})

const [bowl, cup] = shopOffers(findShopByUrl('https://kojika-gama.test') as RequestShop).filter(({ price }) => price > 4000)
const described = {
  origin_purl: bowl?.link ?? '',
  pname: '抹茶碗',
  spu_str: '',
  goods_price_jp: String(bowl?.price),
  buy_count: 1,
  pimg: '',
}
const other = { ...described, origin_purl: cup?.link ?? '', pname: '茶杯', goods_price_jp: String(cup?.price) }
const want = async (goods = described) => (await api.freePurchaseBuyNow(goods))?.id ?? ''
const wishes = async () => (await api.freePurchaseGetList()).list.flatMap(({ list }) => list)
const listAt = (state: keyof typeof applicationStatus) =>
  api.freePurchaseGetOrderList({ status: applicationStatus[state], page: 1, count: 10 })

const yenIn = (text = '') => Number(text.replaceAll(',', ''))

const choices = { pay_id: '1', address: '' as const, use_coupon: true, use_balance_deduct: true }

async function apply(ids: string[], more = {}) {
  const [address] = await userGetAddress({})
  await freePurchaseSubmitReview({
    ...choices,
    address: {},
    cart_ids: ids,
    buy_count: ids.length,
    user_address_id: address?.id ?? '',
    user_note: '',
    user_note_tags: [],
    is_choose_cc_filing: false,
    purchase_together: false,
    ...more,
  })
}

async function saveAddress() {
  const home = { consignee: '李白', mobile: '13912345678', address: '映月路1号', is_default: 0 }
  await userSaveAddress(shippingAddress({ ...home, province: 310000, city: 310100, district: 310106 }))
}

test.each<[what: string, change: Partial<typeof described>, words: string]>([
  ['without a link', { origin_purl: '' }, '请粘贴商品页面的完整链接'],
  ['with a script as the link', { origin_purl: 'javascript:alert(1)' }, '请粘贴商品页面的完整链接'],
  ['from a site that the app covers', { origin_purl: 'https://jp.mercari.com/item/m1' }, '煤炉的商品不用申请，请直接搜索购买'],
  ['from an unknown shop', { origin_purl: 'https://shop.example.com/1' }, '当前站点暂不支持'],
  ['that the service sells itself', { origin_purl: `https://shop.jp/${goods[3]?.pid}` }, '该商品可以直接购买，是否前往？'],
  ['without a name', { pname: ' ' }, '请填写商品名称'],
  ['without a price', { goods_price_jp: '' }, '价格须为1至1,000,000的整数日元'],
  ['for 0 yen', { goods_price_jp: '0' }, '价格须为1至1,000,000的整数日元'],
  ['for -100 yen', { goods_price_jp: '-100' }, '价格须为1至1,000,000的整数日元'],
  ['in a quantity of 100', { buy_count: 100 }, '数量须为1至99件'],
  ['in a quantity of 0.5', { buy_count: 0.5 }, '数量须为1至99件'],
])('the wish list refuses goods %s', async (_, change, words) => {
  const countBefore = (await wishes()).length
  await expect(want({ ...described, ...change })).rejects.toThrow(words)
  expect(await wishes()).toHaveLength(countBefore)
})

test("an item from another shop can't be bought without approval, at any price", async () => {
  await want()
  const [pid = ''] = market.requested.keys()
  const offer = { pid, buy_count: 1, price_jp: '1', cheaper_type: cheaperTypes.order, apply_goods_ask: false }
  await expect(orderCheapPreview({ ...choices, ...offer, purchase_together: false })).rejects.toThrow('需申请代购')
  await expect(cartUserAddCart({ pid, origin_pid: pid, site_id: '', count: 1 })).rejects.toThrow('需申请代购')
})

test('the wish list keeps one wish for the same item, with the latest price', async () => {
  const id = await want()
  const countBefore = (await wishes()).length
  expect(await want({ ...described, goods_price_jp: '４，２００' })).toBe(id)
  const all = await wishes()
  expect([all.length, all[0]?.goods.goods_price_jp]).toEqual([countBefore, '4,200'])
  expect(await want({ ...described, spu_str: '蓝色' })).not.toBe(id)
})

test('the approval of an application names its price, and that its coupon was used elsewhere meanwhile', async () => {
  const shopper = market.shoppers.get(member) as Shopper
  await apply([await want()], { use_balance_deduct: false })
  const [shown] = await listAt('inReview')
  for (const owned of usableCoupons(shopper)) markUsed(owned, 'another order')
  market.ahead = 2 * minute
  const [order] = await listAt('unpaid')
  expect(yenIn(order?.order_price_jp)).toBeGreaterThan(yenIn(shown?.order_price_jp))
  const messages = await messageGetMessageListByUidAndType({ type: 2, count: 20 })
  expect(messages.find(({ title }) => title === '代购申请已通过')?.content).toContain(
    `优惠券已不能使用，请在24小时内支付${order?.order_price_jp}日元。`,
  )
})

test('an approved application becomes one order at the price shown, even if submitted twice', async () => {
  const ids = [await want(), await want({ ...other, buy_count: 2 })]
  const { detail } = await freePurchaseFreePurchasePreview({ ...choices, ids })
  const countBefore = (await listAt('inReview')).length
  for (const _ of [1, 2]) await apply(ids, { request_id: 'a' })
  const inReview = await listAt('inReview')
  expect(inReview.length).toBe(countBefore + 1)
  expect(inReview[0]?.order_price_jp).toBe(detail?.pay_amount_jp)

  market.ahead = 2 * minute
  const [order] = await listAt('unpaid')
  expect(order?.order_price_jp).toBe(detail?.pay_amount_jp)
  const shopper = market.shoppers.get(member) as Shopper
  expect(ordersOf(shopper).findOrRefuse(order?.order_sn)).toMatchObject({ stage: 'unpaid', items: [{ count: 1 }, { count: 2 }] })
  const messageLink = async () =>
    (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).find(({ title }) => title === '代购申请已通过')?.action
  expect(await messageLink()).toBe('vo://mall/freebuy/order?status=20')

  ordersOf(shopper).pay(ordersOf(shopper).findOrRefuse(order?.order_sn))
  expect((await listAt('unpaid')).map(({ order_sn }) => order_sn)).not.toContain(order?.order_sn)
  expect(await messageLink()).toBe(`vo://mall/order_detail?order_sn=${order?.order_sn}`)
})

test('a refused application gives a reason for each item', async () => {
  const cheap = { ...described, goods_price_jp: '100' }
  const missing = { ...other, origin_purl: 'https://kojika-gama.test/items/99', goods_price_jp: '1' }
  await apply([await want(cheap), await want(missing)])
  market.ahead = 2 * minute
  const reason = (await listAt('refused'))[0]?.reason_desc
  expect(reason).toContain(`${cheap.pname}：价格与原站不符`)
  expect(reason).toContain(`${missing.pname}：原站已找不到该商品`)
})

test.each([
  ['an application is approved without the item whose price is too low', { out_of_stock_handle: '2' }, ['茶杯'], ['抹茶碗']],
  ['an all-or-nothing application is refused if one price is too low', { out_of_stock_handle: '1' }, [], ['茶杯', '抹茶碗']],
])('%s', async (_, wish, approved, refused) => {
  // Waits for the service to decide on the shopper's earlier applications.
  await wishes()
  market.ahead = 2 * minute
  const ids = [await want({ ...described, goods_price_jp: '100' }), await want(other)]
  const [toPay, notTaken] = [(await listAt('unpaid')).length, (await listAt('refused')).length]
  await apply(ids, wish)
  market.ahead = 4 * minute
  expect((await listAt('unpaid')).slice(0, -toPay).flatMap((order) => order.order_goods_list.map(({ pname }) => pname))).toEqual(
    approved,
  )
  const [latest, ...others] = await listAt('refused')
  expect(others).toHaveLength(notTaken)
  expect(latest?.reason_desc).toContain('价格与原站不符')
  expect(latest?.order_goods_list.filter(({ enable }) => enable === 20).map(({ pname }) => pname)).toEqual(['抹茶碗'])

  const back = (await wishes()).filter(({ pname }) => refused.includes(pname))
  expect(back.map(({ selected }) => selected)).toEqual(refused.map(() => false))
  await want()
  await apply(back.map(({ id }) => id))
  market.ahead = 6 * minute
  expect((await listAt('unpaid'))[0]?.order_goods_list).toHaveLength(refused.length)
})

test("an application with a slightly low price is approved at the shop's price", async () => {
  await apply([await want({ ...described, goods_price_jp: String(Math.ceil((bowl?.price ?? 0) * 0.81)) })])
  market.ahead = 2 * minute
  expect((await listAt('unpaid'))[0]?.order_goods_list[0]?.price_jp).toBe(bowl?.price.toLocaleString('en'))
  const [message] = await messageGetMessageListByUidAndType({ type: 2, count: 20 })
  expect(message?.content).toContain('价格已按原站更正')
})

test('goods of an unpaid application return to the wish list when their order expires', async () => {
  const id = await want()
  await apply([id])
  market.ahead = 2 * minute
  await listAt('unpaid')
  expect((await wishes()).map(({ pname }) => pname)).not.toContain('抹茶碗')
  market.ahead += day
  await listAt('unpaid')
  expect((await wishes()).map(({ pname, selected }) => [pname, selected])).toContainEqual(['抹茶碗', false])
})

test("a newcomer's second application keeps its price when the first becomes an order", async () => {
  await signInAs('13800001110')
  await saveAddress()
  const shown: (string | undefined)[] = []
  for (const goods of [described, other]) {
    const id = await want(goods)
    await freePurchaseAttachValueAddService(id, { ...noServices, pic_type: 1 })
    const { detail } = await freePurchaseFreePurchasePreview({ ...choices, ids: [id] })
    shown.unshift(detail?.pay_amount_jp)
    await apply([id])
  }
  market.ahead = 3 * minute
  expect((await listAt('unpaid')).map(({ order_price_jp }) => order_price_jp)).toEqual(shown)
})

test('a newcomer gets half the fee once, and again if that order expires', async () => {
  await signInAs('13800001110')
  const feeNow = async () => (await api.freePurchaseGetServiceFee({ price_jp: 8000, buy_count: '1' }))?.service_fee_jp
  await saveAddress()
  expect(await feeNow()).toBe(serviceFee(8000) / 2)
  await apply([await want()])
  expect(await feeNow()).toBe(serviceFee(8000))
  market.ahead = 3 * minute
  expect([(await listAt('unpaid')).length, await feeNow()]).toEqual([1, serviceFee(8000)])
  market.ahead += day
  await listAt('unpaid')
  expect(await feeNow()).toBe(serviceFee(8000) / 2)
})

test.each([
  ['a newcomer', '13800001110'],
  ['a member of a high level', '13800001119'],
])('%s pays a reduced fee, both in the form and on the bill', async (_, phone) => {
  await signInAs(phone)
  const price = 8000
  const fee = (await api.freePurchaseGetServiceFee({ price_jp: price, buy_count: '1' }))?.service_fee_jp ?? 0
  expect(fee).toBeGreaterThan(0)
  expect(fee).toBeLessThan(serviceFee(price))
  const ticked = (await wishes()).filter(({ selected }) => selected).map(({ id }) => id)
  if (ticked.length) await api.freePurchaseBatchOperation(ticked, false)
  await want({ ...described, goods_price_jp: String(price), buy_count: 3 })
  expect((await api.freePurchaseGetList()).pay_detail?.service_fee_jp).toBe((3 * fee).toLocaleString('en'))
})

test("an application needs goods from the shopper's own wish list", async () => {
  await expect(apply([])).rejects.toThrow('请选择要提交的商品')
  await signInAs('13800001112')
  await expect(apply(['77'])).rejects.toThrow('商品已提交或已删除')
})
