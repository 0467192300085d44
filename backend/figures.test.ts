import { beforeEach, expect, test } from 'vitest'
import { splitSavePackage } from '~/api/aftersales/split'
import { insuranceCodes, noServices, type ServiceValues } from '~/api/checkout/serviceKinds'
import { goodsDetail, goodsGetSeller } from '~/api/goods'
import { goodsGetBidHistory } from '~/api/goods/bids'
import { collectCollect, collectGetListType3 } from '~/api/lists/collect'
import { auctionGetList, auctionStatus } from '~/api/orders/auctions'
import type { OrderListItem } from '~/api/orders/listItem'
import * as api from '~/api/orders/operations'
import { bidStatus } from '~/api/orders/tabs'
import { searchGetGoodsList } from '~/api/search/byRequest'
import { sellerGetShopList, sellerIndexV1 } from '~/api/sellers/shops'
import { expressGetOrderInfoByOrderSn } from '~/api/shipping/choice'
import { auctionRound, isAuction } from './catalogue/auctions.ts'
import { runInMarket } from './catalogue/currentMarket.ts'
import type { ShippingRoute } from './catalogue/freight/objections.ts'
import { type Goods, goods } from './catalogue/goods.ts'
import { goodsPrice } from './catalogue/prices/bill.ts'
import { serviceFee } from './catalogue/prices/fees.ts'
import { toYuan } from './catalogue/prices/money.ts'
import { findSeller } from './catalogue/sellers.ts'
import { day, minute } from './catalogue/time.ts'
import type { Auction } from './people/lists/choosePastGoods.ts'
import type { Orders } from './people/orders/Orders.ts'
import type { Order } from './people/orders/order.ts'
import { cargoOfOrders } from './people/orders/shipping/cargo.ts'
import { findRoute, quoteFreight } from './people/orders/shipping/freight.ts'
import { complain } from './people/orders/warehouse/complaints.ts'
import { payForService } from './people/orders/warehouse/services.ts'
import { splitFee } from './people/orders/warehouse/splits.ts'
import { feeShareOf, freightPercentOf } from './people/rewards/membership.ts'
import { signInMember, startMockBackEnd } from './testing.ts'

let market: ReturnType<typeof startMockBackEnd>
let orders: Orders
beforeEach(async () => {
  market = startMockBackEnd()
  orders = await signInMember(market)
})

const yen = (text = '') => Number(text.replace(/\D/g, ''))

async function listed() {
  const pages = await Promise.all([1, 2, 3, 4].map((page) => api.orderGetListV1({ order_status: 'all', page })))
  return pages.flatMap(({ list }) => list)
}
const cardOf = async (sn: string) => (await listed()).find(({ order_sn }) => order_sn === sn) as OrderListItem

test('the card and the page of an order show the same freight and weights', async () => {
  const cards = await listed()
  let sent = 0
  for (const card of cards) {
    const order = await api.orderGetDetailV2(card)
    const parcel = order.parcel_info
    if (!parcel) {
      // A parcel that was packed before the payment has been weighed twice, so its weight may differ.
      if (!order.isPrePackageCompleted) expect(Number(order.goods_weight), card.order_sn).toBe(Number(card.goods_weight))
      continue
    }
    expect(card.net_shipping_fee_jp.replace(/\D/g, ''), card.order_sn).toBe(parcel.discount_shipping_fee_jp)
    if (!card.shipping_time) continue
    sent++
    expect(card.outgoing_weight, card.order_sn).toBe(parcel.outgoing_weight)
    if (order.show_vol_weight) expect(order.weight).toBe((Number(card.outgoing_weight) / 1000).toFixed(2))
  }
  expect(sent).toBeGreaterThan(5)
})

test('the page of an auction shows the price and number of its bids, without an unpaid one', async () => {
  const own = orders.all.flatMap(({ bid, stage }) =>
    bid && ['unpaid', 'bidding', 'outbid'].includes(stage) ? bid.goods.pid : [],
  )
  expect(own).toHaveLength(3)
  for (const pid of own) {
    const { auction } = (await goodsDetail({ pid })).others ?? {}
    const bids = await goodsGetBidHistory({ pid })
    expect([bids.length, bids[0]?.bid_price], pid).toEqual([auction?.auction_count, auction?.current_price_jp])
  }
})

test('payments of merged or split orders add up to the whole, to the cent', async () => {
  const amounts = ['order_price_jp', 'pay_amount_jp', 'pay_amount', 'balance_deduct_jp', 'refund_amount'] as const
  const amountsOf = (order: Record<(typeof amounts)[number], string>) =>
    amounts.map((name) => Math.round(Number(order[name]) * 100))
  const made = (await listed()).filter(({ order_type }) => order_type === 20)
  expect(made.length).toBeGreaterThan(4)
  for (const card of made) {
    const order = await api.orderGetDetailV2(card)
    const parts = await Promise.all(order.child_order_list.map(api.orderGetDetailV2))
    const added = parts.map(amountsOf).reduce((sums, part) => sums.map((sum, index) => sum + Number(part[index])))
    expect(added, card.order_sn).toEqual(amountsOf(order))
  }
})

const buy = (services: Partial<ServiceValues>[]) =>
  runInMarket(market, () => {
    const items = services.map((chosen, index) => ({
      goods: cheap[index] as Goods,
      count: 1,
      services: { ...noServices, ...chosen },
    }))
    const order = orders.place(orders.quote(items), { options: {} })
    orders.pay(order)
    return order
  })
const cheap = goods.filter(({ stock, auction, price }) => stock > 2 && !auction && price > 2000 && price < 9000)

test('a merged order lists each service once, with its whole price', async () => {
  const bought = [1, 2].map(() => buy([{ pic_type: 1 }]))
  market.ahead += 5 * minute
  await listed()
  const { sn: order_sn } = runInMarket(market, () => orders.combine(bought))
  const { value_add_service_list } = await api.orderGetDetailV2({ order_sn })
  expect(value_add_service_list.map(({ service_fee }) => service_fee)).toEqual(['400日元'])
})

test('the parts of a split order show the services and refunds of their own goods, at unchanged prices', async () => {
  const whole = buy([{ pic_type: 1, insurance_type: insuranceCodes.good }, {}])
  const servicesIn = async ({ sn }: { sn: string }) => (await api.orderGetDetailV2({ order_sn: sn })).value_add_service_list
  const services = await servicesIn(whole)
  expect(services).toHaveLength(2)
  market.ahead += 5 * minute
  await splitSavePackage({ order_sn: whole.sn, average_count: 2 })
  runInMarket(market, () => payForService(splitFee(orders, { order_sn: whole.sn }), orders.shopper))
  market.ahead += 3 * minute
  await listed()
  const [first, second] = whole.children as [Order, Order]
  expect([await servicesIn(first), await servicesIn(second)]).toEqual([services, []])

  const quote = quoteFreight(cargoOfOrders([first]), findRoute('JP_EMS') as ShippingRoute, {}, { percent: 100 })
  runInMarket(market, () => orders.ship(first, { quote }))
  market.ahead += 8 * minute
  await listed()
  const said = { comment: '没有收到', images: [], photoIds: [] }
  runInMarket(market, () => complain(orders, first.items[0]?.id, said))
  market.ahead += 3 * minute
  await listed()
  const amounts = await Promise.all([whole, first, second].map(({ sn }) => api.orderGetDetailV2({ order_sn: sn })))
  const back = toYuan(first.items[0]?.price ?? 0).toFixed(2)
  expect(amounts.map(({ refund_amount }) => refund_amount)).toEqual([back, back, '0.00'])
  expect(amounts.map(({ pre_tax_price_jp }) => pre_tax_price_jp)).toEqual(
    [whole, first, second].map(({ items }) => String(goodsPrice(items))),
  )
})

test("the freight of a member's earlier parcel has the discount of their level", () => {
  const [line, percent] = runInMarket(market, () => [
    orders.all.find(({ stage }) => stage === 'packing')?.parcel?.quote.charges.find(({ name }) => name === 'line'),
    freightPercentOf(orders.shopper),
  ])
  expect(percent).toBeLessThan(100)
  expect(line?.yen).toBe(Math.round(((line?.fullPrice ?? 0) * percent) / 100))
})

test('shipping methods show the weight of merged orders, including their box', async () => {
  const { order_sn } = (await listed()).find((card) => card.can_undo_combine && card.can_choose_express) as OrderListItem
  const { goods_weight, package_weight, express_list } = await expressGetOrderInfoByOrderSn({
    order_sn,
    use_insure: false,
    use_climbing: false,
  })
  const grams = runInMarket(market, () =>
    orders.findOrRefuse(order_sn).items.reduce((sum, item) => sum + item.grams * item.count, 0),
  )
  expect(express_list[0]?.order_weight).toBe(goods_weight)
  expect(Number(goods_weight)).toBe(grams + Number(package_weight))
})

test('reinforcement adds the same weight to a parcel and to its packing', async () => {
  for (const isMerged of [true, false]) {
    const isIt = (card: OrderListItem) => card.can_choose_express && card.can_undo_combine === isMerged
    const { order_sn } = (await listed()).find(isIt) as OrderListItem
    const orderBefore = await api.orderGetDetailV2({ order_sn })
    runInMarket(market, () => {
      const order = orders.findOrRefuse(order_sn)
      const route = findRoute('JP_EMS')
      const packing = { reinforcement: [3] }
      if (route) orders.ship(order, { quote: quoteFreight(cargoOfOrders([order]), route, packing, { percent: 100 }) })
    })
    const after = await api.orderGetDetailV2({ order_sn })
    const added = (key: 'goods_weight' | 'package_weight') => Number(after[key]) - Number(orderBefore[key])
    expect([added('goods_weight'), added('package_weight')]).toEqual([200, 200])
  }
})

test('merged orders have the weights that the page for merging showed', async () => {
  const chosen = (await listed()).filter((card) => card.can_combine_order).slice(0, 2)
  const merge = { order_sns: chosen.map(({ order_sn }) => order_sn), user_address_id: '' }
  const { goods_weight, package_weight } = await api.orderGetCanCombineOrderList(merge)
  const order_sn = await api.orderCombineOrder(merge)
  expect(await api.orderGetDetailV2({ order_sn })).toMatchObject({ goods_weight, package_weight })
  expect(await cardOf(order_sn)).toMatchObject({ goods_weight })
})

test('a bulky parcel shows both weights, and no refund if it gets lighter', async () => {
  const bear = goods.find(({ kind, stock, auction }) => kind.nameZh === '毛绒玩偶' && stock > 0 && !auction)
  const made = runInMarket(market, () => {
    const bought = bear ? [{ goods: bear, count: 1, services: noServices }] : []
    const order = orders.place(orders.quote(bought), { options: {} })
    orders.pay(order)
    return order
  })
  market.ahead += 5 * minute
  const stored = await cardOf(made.sn)
  const { weight, vol_weight, show_vol_weight } = await api.orderGetDetailV2(stored)
  expect([show_vol_weight, weight]).toEqual([true, (Number(stored.goods_weight) / 1000).toFixed(2)])
  expect(Number(vol_weight)).toBeGreaterThan(Number(weight))

  runInMarket(market, () => {
    const route = findRoute('JP_EMS')
    const cargo = cargoOfOrders([made])
    if (route) orders.ship(made, { quote: quoteFreight(cargo, route, {}, { percent: 100 }) })
  })
  market.ahead += 3 * minute
  const sent = await cardOf(made.sn)
  const order = await api.orderGetDetailV2(sent)
  expect(Number(sent.outgoing_weight)).toBeLessThanOrEqual(Number(stored.goods_weight))
  expect([order.weight, order.vol_weight]).toEqual([(Number(sent.outgoing_weight) / 1000).toFixed(2), vol_weight])
  expect(order.parcel_info?.weight_diff_refund_amount).toBe('0.00')
})

test('an auction that the shopper leads shows one price on all pages, also while a raised bid is unpaid', async () => {
  const auction = goods
    .filter(isAuction)
    .find(
      (one) =>
        one.stock && one.auction.bids.length > 8 && auctionRound(one).bids > 2 && auctionRound(one).endsAt - Date.now() > day,
    ) as Auction
  const { pid, auction: plan, nameZh } = auction
  runInMarket(market, () => {
    const { price, step, endsAt } = auctionRound(auction)
    const place = (offered: number) => {
      const bid = { goods: auction, price: offered, isBuyNow: false, endsAt }
      const quote = orders.quote([{ goods: auction, count: 1, services: noServices, price: offered }])
      return orders.place(quote, { bid, options: {} })
    }
    orders.pay(place(price + 2 * step))
    place(price + 9 * step)
  })
  await collectCollect({ type: 3, value: pid })
  const { others, final_price_jp, service_fee_jp } = await goodsDetail({ pid })
  const auctionState = others?.auction
  expect(yen(auctionState?.current_price_jp)).toBeGreaterThan(auctionRound({ auction: plan }).price)
  expect([yen(final_price_jp), yen(service_fee_jp)]).toEqual([
    yen(auctionState?.current_price_jp),
    serviceFee(yen(auctionState?.current_price_jp), feeShareOf(orders.shopper)),
  ])
  const { list } = await searchGetGoodsList({ keyword: nameZh, site_id: auction.siteId, page: 1 })
  const followed = await collectGetListType3({ status: 1, page: 1, keyword: nameZh })
  const seen = [list.find((one) => one.pid === pid)?.auction, followed.find(({ id }) => id === pid)?.goods?.others.auction]
  for (const one of seen)
    expect([one?.current_price_jp, one?.auction_count]).toEqual([auctionState?.current_price_jp, auctionState?.auction_count])
  const bids = await auctionGetList({ auction_status: bidStatus.running, page: 1, keywords: pid, sort_key: '' })
  expect(bids.map((one) => yen(one.others.current_price_jp))).toEqual([1, 2].map(() => yen(auctionState?.current_price_jp)))
})

test('a lost bid shows the higher price at which its auction ended, also if the item is on auction again', async () => {
  const lost = await auctionGetList({ auction_status: bidStatus.lost, page: 1, keywords: '', sort_key: '' })
  expect(lost.some(({ status }) => status === auctionStatus.outbid)).toBe(true)
  for (const { others, bid_price_jp } of lost) expect(yen(others.current_price_jp)).toBeGreaterThan(yen(bid_price_jp))
})

test('a shop has the same names and number of goods on all pages', async () => {
  const bySite = await sellerGetShopList({ keyword: '', site_id: '4', type: 1, page: 1 })
  const shops = [...bySite.values()].flat()
  expect(shops.length).toBeGreaterThan(8)
  for (const { id, name, name_jp, goods_cnt } of shops) {
    const [own, seller] = [await sellerIndexV1({ site_id: '4', seller_id: id, page: 1 }), await goodsGetSeller(id)]
    for (const one of [own.info, seller])
      expect(one).toMatchObject({ name, name_manual: name, name_jp, goods_cnt, num_sell_items: goods_cnt })
    expect(findSeller(id)).toMatchObject({ nameZh: name, name: name_jp })
  }
})
