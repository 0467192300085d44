import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo, userGetUserWalletInfo } from '~/api/account/account'
import { auctionGetAuctionBidInfo } from '~/api/checkout/auctionBid'
import { cartBatchOperation, cartGetList, cartUserAddCart } from '~/api/checkout/cart'
import {
  auctionAuctionBid,
  auctionAuctionPreview,
  cheaperTypes,
  orderBuyNow,
  orderBuyNowPreview,
  orderCheapPreview,
  orderOrderCheck,
  orderOrderPay,
} from '~/api/checkout/checkout'
import { noServices, serviceOptions } from '~/api/checkout/serviceKinds'
import { goodsDetail, goodsGetRelShopShippingFee } from '~/api/goods'
import { goodsGetBidHistory } from '~/api/goods/bids'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { siteIds } from '~/api/sellers/siteIds'
import { filingModes } from '~/api/shipping/codes'
import { goodsGetGoodsParcelTax } from '~/api/shipping/tariffs'
import { isForSale, obstacleWithShipping } from '~/features/goods/rules/buying'
import { quantityStepOf } from './catalogue/amounts.ts'
import { type AuctionPlan, auctionRound, bidStep, isAuction } from './catalogue/auctions.ts'
import { runInMarket } from './catalogue/currentMarket.ts'
import { sampleGroups, sampleNamed } from './catalogue/detail/samples/index.ts'
import { type Goods, goods } from './catalogue/goods.ts'
import { messagePrice } from './catalogue/prices/bill.ts'
import { coupons } from './catalogue/prices/coupons.ts'
import { inYen, toYuan, yenDigits } from './catalogue/prices/money.ts'
import { day, minute } from './catalogue/time.ts'
import type { Shopper } from './market.ts'
import { balanceOf } from './people/balance.ts'
import { ordersOf } from './people/orders/index.ts'
import { giveCoupon, usableCoupons } from './people/rewards/coupons.ts'
import { feeShareOf } from './people/rewards/membership.ts'
import { signInAs, startMockBackEnd } from './testing.ts'

let market: ReturnType<typeof startMockBackEnd>
let shopper: Shopper
const phone = '13800001110'
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs(phone)
  shopper = market.shoppers.get(phone) as Shopper
})

const onSale = goods.filter(
  ({ stock, auction, price, siteId }) => !auction && stock > 3 && price > 3000 && price < 9000 && siteId === '4',
)
const [first, second] = onSale as [Goods, Goods]

const choices = {
  pay_id: '1',
  address: '' as const,
  user_coupon_id: '',
  use_coupon: true,
  use_balance_deduct: true,
  purchase_together: false,
}
const form = {
  ...choices,
  user_note: '',
  user_note_tags: [],
  fragile_pids: [],
  is_choose_cc_filing: true,
  address: {},
  user_coupon_id: undefined,
}
const purchase = { pid: first.pid, buy_count: 2 }
const previewNow = () => orderBuyNowPreview({ ...choices, ...purchase })
const buyNow = (more = {}) => orderBuyNow({ ...form, ids: [], ...purchase, ...more })
function pay(sn?: string) {
  const order = ordersOf(shopper).findOrRefuse(sn)
  runInMarket(market, () => ordersOf(shopper).pay(order))
  return toYuan(order.due.paid).toFixed(2)
}
const yen = (text = '') => Number(text.replace(/[^\d-]/g, ''))

test("a checkout's charges add up to the amount that the payment app takes", async () => {
  balanceOf(shopper).add(200, '余额充值')
  giveCoupon(shopper, { ...(coupons[0] as (typeof coupons)[0]), value: 300 })
  const { charge_details, detail } = await previewNow()
  const amounts = charge_details.map(({ text }) => text?.value ?? '').filter((text) => /^-?[\d,]+日元$/.test(text))
  expect(amounts).toContain('-300日元')
  expect(amounts).toContain('-200日元')
  expect(amounts.reduce((sum, text) => sum + yen(text), 0)).toBe(yen(detail?.pay_amount_jp))

  const order = await buyNow()
  expect((await userGetUserWalletInfo({})).user_balance_amount).toBe(0)
  expect(pay(order?.order_sn)).toBe(detail?.pay_amount)
  expect((await userGetPersonalInfo({})).order_stat[10]).toBe(1)
  market.ahead = 5 * minute
  expect((await userGetPersonalInfo({})).order_stat).toMatchObject({ 10: 0, 30: 1 })
})

test.each(['1', '4', '7', '21'])('the item page and the checkout of site %s show the same total', async (siteId) => {
  const item = goods.find(
    (one) => one.siteId === siteId && !one.auction && one.stock >= quantityStepOf(one) && one.stock > 0,
  ) as Goods
  const { introduce_group } = await goodsDetail({ pid: item.pid })
  const { detail } = await orderBuyNowPreview({ ...choices, pid: item.pid, buy_count: quantityStepOf(item) })
  expect(yen(introduce_group[0]?.list.at(-1)?.val?.text)).toBe(yen(detail?.pay_amount_jp))
})

test('buying together with others is offered only if it saves something', async () => {
  const offered = goods.filter(({ siteId, stock, auction }) => siteId === siteIds.surugaya && stock > 0 && !auction)
  const used = offered.find((item) => !item.isNew && beside(item)) as Goods
  function beside({ seller }: Goods) {
    return offered.find((item) => item.seller === seller && item.isNew)
  }
  const offerFor = async (...some: Goods[]) => {
    for (const { pid } of some) await cartUserAddCart({ pid, origin_pid: pid, site_id: siteIds.surugaya, count: 1 })
    const ids = (await cartGetList({ purchase_together: '0' })).list.flatMap(({ list }) => list.map(({ id }) => id))
    const { detail, charge_details } = await orderOrderCheck({ ...choices, ids: `[${ids.join()}]` })
    return [detail.together_show, charge_details.some(({ title }) => title === '集中代购')]
  }
  expect(await offerFor(used)).toEqual([true, true])
  expect(await offerFor(beside(used) as Goods)).toEqual([false, false])
})

test('the checkout adds no fee to a price that includes it', async () => {
  const { pid, price } = sampleNamed('费用无明细，价值较高')
  const { charge_details } = await orderBuyNowPreview({ ...choices, pid, buy_count: 1 })
  const chargeFor = (line: string) => yen(charge_details.find(({ title }) => title === line)?.text?.value)
  expect([chargeFor('商品总价'), chargeFor('手续费')]).toEqual([price, 0])
})

test('the item page and the duty details count all three pieces of a set', async () => {
  const { pid, price } = sampleNamed('需整组购买')
  const { introduce_group } = await goodsDetail({ pid })
  const rows = introduce_group.flatMap(({ list }) => list)
  const tariff = await goodsGetGoodsParcelTax({ pid, filing_mode: filingModes.post })
  const said = (line: string) => yen(tariff.child_goods_list[0]?.charge_details.find(({ title }) => title === line)?.text?.value)
  expect(said('申报价格')).toBe(3 * price)
  expect(said('关税')).toBeGreaterThan(0)
  expect(rows.find(({ key }) => key?.text.includes('关税'))?.val?.text).toBe(`约${Math.round(toYuan(said('关税')))}人民币`)
})

const examples = [...sampleGroups.特别的商品, ...sampleGroups.不能购买]
test.each(examples)('the item page and the checkout agree whether $name can be bought', async ({ goods }) => {
  const { pid, siteId: site_id } = goods
  const page = await goodsDetail({ pid, fetch_one_more: 1 })
  const obstacle = obstacleWithShipping(page, await goodsGetRelShopShippingFee({ pid, origin_pid: pid, site_id }))
  const preview = orderBuyNowPreview({ ...choices, pid, buy_count: quantityStepOf(goods) })
  expect(await preview.then(() => true).catch(() => false)).toBe(isForSale(page) && !obstacle)
})

test('a cart is ordered once, at the price it showed, and is empty afterwards', async () => {
  for (const { pid, siteId } of [first, second]) await cartUserAddCart({ pid, origin_pid: pid, site_id: siteId, count: 1 })
  const { list, detail } = await cartGetList({ purchase_together: '0' })
  const ids = list.flatMap((shop) => shop.list.map(({ id }) => id))
  const preview = await orderOrderCheck({ ...choices, ids: `[${ids}]` })
  expect(yen(preview.detail?.pay_amount_jp)).toBe(yen(detail?.pay_amount_jp))

  const submit = () => orderOrderPay({ ...form, ids: `[${ids}]`, request_id: 'a' })
  const order = await submit()
  expect(await submit()).toEqual(order)
  expect(ordersOf(shopper).all).toHaveLength(1)
  expect((await cartGetList({ purchase_together: '0' })).list).toEqual([])
  await expect(cartBatchOperation(ids, true)).rejects.toThrow('已不在购物袋中')
})

test('an order that names a cart item twice, as 1 and 01, is refused', async () => {
  await cartUserAddCart({ pid: first.pid, origin_pid: first.pid, site_id: first.siteId, count: 1 })
  await expect(orderOrderPay({ ...form, ids: '["1","01"]' })).rejects.toThrow('已不在购物袋中')
  expect(ordersOf(shopper).all).toEqual([])
})

test("the checkout says that the fee for a message to the seller isn't refunded", async () => {
  const offer = { cheaper_type: cheaperTypes.order, price_jp: String(first.price - 10), apply_goods_ask: true }
  const { charge_details } = await orderCheapPreview({ ...choices, ...offer, pid: first.pid })
  expect(charge_details.find(({ title }) => title.startsWith('代留言'))).toMatchObject({
    title: '代留言服务费（不退）',
    text: { value: inYen(messagePrice) },
  })
})

test.each(['13800001114', '13800001116', '13800001119'])(
  'item, cart, checkout and order show the same reduced fee to %s',
  async (member) => {
    const feeOnPage = async () => Number((await goodsDetail({ pid: first.pid })).service_fee_jp)
    const whole = await feeOnPage()
    await signInAs(member)
    const fee = await feeOnPage()
    expect(fee).toBeLessThan(whole)
    expect(fee).toBe(Math.round(whole * feeShareOf(market.shoppers.get(member))))

    const inCart = async () => (await cartGetList({ purchase_together: '0' })).list.flatMap(({ list }) => list)
    await cartBatchOperation(
      (await inCart()).map(({ id }) => id),
      false,
    )
    await cartUserAddCart({ pid: first.pid, origin_pid: first.pid, site_id: first.siteId, count: 1 })
    const added = (await inCart()).find(({ goods }) => goods?.pid === first.pid)
    const { detail } = await cartGetList({ purchase_together: '0' })
    expect([yen(added?.goods?.settle_service_fee_jp), yen(detail?.service_fee_jp)]).toEqual([fee, fee])

    const { charge_details } = await orderOrderCheck({ ...choices, ids: `[${added?.id}]` })
    expect(yen(charge_details.find(({ title }) => title === '手续费')?.text?.value)).toBe(fee)
    const order_sn = (await orderOrderPay({ ...form, ids: `[${added?.id}]` }))?.order_sn ?? ''
    expect(yen((await orderGetDetailV2({ order_sn })).service_fee_jp)).toBe(fee)
  },
)

const useCoupons = () => usableCoupons(shopper).map((owned) => Object.assign(owned, { usedFor: 'x' }))

test.each<[what: string, message: string, change: () => unknown, more?: object]>([
  ['its coupon was used meanwhile', '价格有变动', useCoupons],
  ['the balance has to replace a used coupon', '价格有变动', () => [useCoupons(), balanceOf(shopper).add(100, '余额充值')]],
  ['the chosen coupon is not available', '优惠券已使用', () => {}, { user_coupon_id: '1' }],
  ['the balance was spent meanwhile', '价格有变动', () => balanceOf(shopper).add(-200, '订单支付')],
  ['the last piece was sold meanwhile', '已售罄', () => market.sold.set(first.pid, 999)],
  ['the risk of a fragile item was not accepted', '易碎品', () => {}, { fragile_pids: `["${first.pid}"]` }],
])('an order is refused if %s', async (_, message, change, more) => {
  balanceOf(shopper).add(200, '余额充值')
  giveCoupon(shopper, { ...(coupons[0] as (typeof coupons)[0]), value: 100 })
  await previewNow()
  change()
  await expect(buyNow(more)).rejects.toThrow(message)
  expect(ordersOf(shopper).all).toEqual([])
})

test.each([{ buy_count: -2 }, { buy_count: 1.5 }, { buy_count: 1_000_000 }, { price_jp: '-1' }, { price_jp: '0.5' }])(
  'an order with an impossible quantity or price is refused: %o',
  async (odd) => {
    await expect(buyNow(odd)).rejects.toThrow(/最少|倍数|最多|金额有误/)
  },
)

type Auction = Goods & { auction: AuctionPlan }
const auctionWith = (fits: (goods: Goods, now: ReturnType<typeof auctionRound>) => boolean) =>
  goods.find(
    (item) => isAuction(item) && item.stock > 0 && item.price > 2000 && item.price < 15_000 && fits(item, auctionRound(item)),
  ) as Auction

const askForBid = ({ pid }: Goods, price: number, isBundled = false) =>
  auctionGetAuctionBidInfo(
    { pid, bid_type: 1, bid_count: 1, bid_time_type: 1, jp_shipping_guard: 0, bid_price_jp: String(price) },
    '',
    isBundled,
  )

async function bid(item: Goods, price: number, isPaid = true) {
  const { pid } = item
  const { bid_uniq_key } = await askForBid(item, price)
  const { purchase_together: _, ...priced } = choices
  const { detail } = await auctionAuctionPreview({ ...priced, pid, bid_uniq_key, apply_bundle: false })
  const { total_amount = 0, tips } = detail?.user_balance_info ?? {}
  const heldByBids = total_amount - balanceOf(shopper).total
  expect(tips?.includes(`上次出价占用的${inYen(heldByBids)}`)).toBe(heldByBids > 0)
  const made = await auctionAuctionBid({ ...form, pid, bid_uniq_key, apply_bundle: false })
  if (isPaid) expect(pay(made?.order_sn)).toBe(detail?.pay_amount)
  return ordersOf(shopper).findOrRefuse(made?.order_sn)
}

test("an item's page says that it awaits payment, but only to the buyer", async () => {
  const { pid } = goods.find(({ stock, auction, price }) => stock === 1 && !auction && price < 20_000) as Goods
  const noticeNow = async () => (await goodsDetail({ pid })).notice.map(({ text }) => text).join()
  const made = await buyNow({ pid, buy_count: 1 })
  expect(await noticeNow()).toContain('待支付')
  await signInAs('13800001120')
  expect(await noticeNow()).toBe('')
  await signInAs(phone)
  runInMarket(market, () => ordersOf(shopper).cancel(ordersOf(shopper).findOrRefuse(made?.order_sn)))
  expect(await noticeNow()).toBe('')
})

test("a bid on an item that will be bundled can't keep the item's box", async () => {
  const item = auctionWith(({ auction }, { bids }) => bids > 3 && !auction?.buyNowPrice)
  const { pid } = item
  const { bid_uniq_key } = await askForBid(item, item.price * 2, true)
  const vas_options = serviceOptions({ ...noServices, packaging_type: 11 })
  const { purchase_together: _, ...priced } = choices
  const preview = (apply_bundle: boolean) => auctionAuctionPreview({ ...priced, pid, bid_uniq_key, vas_options, apply_bundle })
  await expect(preview(true)).rejects.toThrow('不能保留原箱')
  expect((await preview(false)).detail).toBeDefined()
})

test('a bid that was begun before a restart is refused, and not placed on the item of a later one', async () => {
  const item = auctionWith(({ auction }) => !auction?.buyNowPrice)
  const other = auctionWith((one) => one !== item && !one.auction?.buyNowPrice)
  const { bid_uniq_key } = await askForBid(item, item.price * 2)
  startMockBackEnd()
  await signInAs(phone)
  await askForBid(other, other.price * 2)
  const late = auctionAuctionBid({ ...form, pid: item.pid, bid_uniq_key, apply_bundle: false })
  await expect(late).rejects.toThrow('出价已失效')
})

test('the highest bidder wins, pays just more than the others, and gets an order', async () => {
  const item = auctionWith(({ auction }, { bids }) => bids > 3 && !auction?.buyNowPrice)
  const order = await bid(item, item.price * 2)
  const { bids, price, step } = auctionRound(item)
  const top = yenDigits(price + step)
  expect((await goodsDetail({ pid: item.pid })).others?.auction).toMatchObject({ auction_count: bids + 1, current_price_jp: top })
  const [own, next] = await goodsGetBidHistory({ pid: item.pid })
  expect([own, next]).toMatchObject([
    { is_current_user: true, bid_price: top },
    { is_current_user: false, bid_price: yenDigits(price) },
  ])
  expect((await userGetPersonalInfo({})).auction_info).toMatchObject({ 1: 1, 2: 0 })
  market.ahead = auctionRound(item).endsAt - Date.now() + minute
  const { auction_info, order_stat } = await userGetPersonalInfo({})
  expect([auction_info[1], auction_info[2], order_stat[10]]).toEqual([0, 1, 1])
  expect(order.bill.goods).toBeLessThan(item.price * 1.2)
  expect(order.due.paid - order.returned.paid).toBe(order.bill.total)

  const readAmounts = async () => ({
    auction: (await goodsDetail({ pid: item.pid })).others?.auction,
    bids: await goodsGetBidHistory({ pid: item.pid }),
  })
  const then = await readAmounts()
  expect(then.auction).toMatchObject({ status: 2, current_price_jp: yenDigits(order.bill.goods) })
  expect(then.bids[0]).toMatchObject({ is_current_user: true, bid_price: yenDigits(order.bill.goods) })
  // Five days later, the page still shows how the auction ended, since sold items aren't listed again.
  market.ahead += 5 * day
  expect(await readAmounts()).toMatchObject({ auction: { auction_end_time: then.auction?.auction_end_time }, bids: then.bids })
})

test('a higher bid takes over the coupon and balance of an unpaid one', async () => {
  const item = auctionWith((item, { price, step, bids }) => bids > 3 && price + step * 4 < item.price)
  const { price, step } = auctionRound(item)
  balanceOf(shopper).add(150, '余额充值')
  for (const coupon of coupons.filter(({ id }) => id === '1003')) giveCoupon(shopper, coupon)
  const before = await bid(item, price + step, false)
  const order = await bid(item, price + step * 2)
  expect([before.stage, order.coupons, order.due.balance]).toEqual(['cancelled', before.coupons, 150])
  expect(order.coupons).toHaveLength(1)
})

test.each([
  ['after paying', false],
  ['before paying', true],
])('a shopper who is outbid %s gets the money back and loses at the end', async (_, isPaidLate) => {
  const item = auctionWith(
    (item, { price, step, bids, endsAt }) => bids > 3 && price + step < auctionRound(item as Auction, endsAt - 1000).price,
  )
  const { price, step, endsAt } = auctionRound(item)
  await expect(bid(item, price)).rejects.toThrow('出价不能低于')
  const order = await bid(item, price + step, !isPaidLate)
  market.ahead = endsAt - Date.now() - 1000
  if (isPaidLate) pay(order.sn)
  expect((await userGetPersonalInfo({})).auction_info[1]).toBe(1)
  expect([order.stage, order.returned.paid]).toEqual(['outbid', order.due.paid])
  market.ahead += minute
  expect((await userGetPersonalInfo({})).auction_info).toMatchObject({ 1: 0, 3: 1 })
})

test("after another shopper's bid, a new bid must exceed the price on the page", async () => {
  const item = auctionWith((item, { price, step, bids }) => {
    const high = price + step * 9
    return bids > 3 && high < item.price && bidStep(high) === step
  })
  const { price, step } = auctionRound(item)
  await bid(item, price + step * 4)
  await signInAs('13800002220')
  shopper = market.shoppers.get('13800002220') as Shopper
  await bid(item, price + step * 8)
  await signInAs(phone)
  shopper = market.shoppers.get(phone) as Shopper
  const currentPrice = yen((await goodsDetail({ pid: item.pid })).others?.auction?.current_price_jp)
  expect(currentPrice).toBe(price + step * 5)
  await expect(bid(item, currentPrice)).rejects.toThrow(`出价不能低于${yenDigits(currentPrice + step)}日元`)
  await bid(item, currentPrice + step)
})
