import { beforeEach, expect, test } from 'vitest'
import type { OrderListItem } from '~/api/orders/listItem'
import * as api from '~/api/orders/operations'
import { expressGetOrderInfoByOrderSn } from '~/api/shipping/choice'
import { goods } from './catalogue/goods.ts'
import { inMarket } from './catalogue/here.ts'
import { noServices } from './catalogue/prices/services.ts'
import { minute } from './catalogue/time.ts'
import type { Orders } from './people/orders/Orders.ts'
import { cargoOfOrders } from './people/orders/shipping/cargo.ts'
import { findWay, quoteFreight } from './people/orders/shipping/freight.ts'
import { signInMember, useStandInBackEnd } from './testing.ts'

/** A shopper who reads a figure on two pages reads the same one. */
let market: ReturnType<typeof useStandInBackEnd>
let orders: Orders
beforeEach(async () => {
  market = useStandInBackEnd()
  orders = await signInMember(market)
})

async function listed() {
  const pages = await Promise.all([1, 2, 3, 4].map((page) => api.orderGetListV1({ order_status: 'all', page })))
  return pages.flatMap(({ list }) => list)
}
const cardOf = async (sn: string) => (await listed()).find(({ order_sn }) => order_sn === sn) as OrderListItem

test('the card of an order and its page tell the same freight and the same weights', async () => {
  const cards = await listed()
  let sent = 0
  for (const card of cards) {
    const order = await api.orderGetDetailV2(card)
    const parcel = order.parcel_info
    if (!parcel) {
      // What was packed before its payment has been weighed once more.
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

test('merged orders weigh the same before and after a line is chosen, with their box', async () => {
  const { order_sn } = (await listed()).find((card) => card.can_undo_combine && card.can_choose_express) as OrderListItem
  const { goods_weight, package_weight, express_list } = await expressGetOrderInfoByOrderSn({
    order_sn,
    use_insure: false,
    use_climbing: false,
  })
  const grams = inMarket(market, () => orders.find(order_sn).items.reduce((sum, item) => sum + item.grams * item.count, 0))
  expect(express_list[0]?.order_weight).toBe(goods_weight)
  expect(Number(goods_weight)).toBe(grams + Number(package_weight))
})

test('what is bulky weighs what the scale says, and nothing comes back for a lighter parcel whose room counts', async () => {
  const bear = goods.find(({ kind, stock, auction }) => kind.nameZh === '毛绒玩偶' && stock > 0 && !auction)
  const made = inMarket(market, () => {
    const bought = bear ? [{ goods: bear, count: 1, services: noServices }] : []
    const order = orders.place(orders.quote(bought), { options: {}, request: 'bear' })
    orders.pay(order)
    return order
  })
  market.ahead += 5 * minute
  const stored = await cardOf(made.sn)
  const { weight, vol_weight, show_vol_weight } = await api.orderGetDetailV2(stored)
  expect([show_vol_weight, weight]).toEqual([true, (Number(stored.goods_weight) / 1000).toFixed(2)])
  expect(Number(vol_weight)).toBeGreaterThan(Number(weight))

  inMarket(market, () => {
    const way = findWay('JP_EMS')
    const cargo = cargoOfOrders([made])
    if (way) orders.send(made, { quote: quoteFreight(cargo, way, {}, { percent: 100 }) })
  })
  market.ahead += 3 * minute
  const sent = await cardOf(made.sn)
  const order = await api.orderGetDetailV2(sent)
  expect(Number(sent.outgoing_weight)).toBeLessThanOrEqual(Number(stored.goods_weight))
  expect([order.weight, order.vol_weight]).toEqual([(Number(sent.outgoing_weight) / 1000).toFixed(2), vol_weight])
  expect(order.parcel_info?.weight_diff_refund_amount).toBe('0.00')
})
