import { expect, test } from 'vitest'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import type { ShippingRoute } from '../../../catalogue/freight/objections.ts'
import { signInMember, startMockBackEnd } from '../../../testing.ts'
import { isAvailable, type Order, type OrderItem } from '../order.ts'
import { divideBill } from '../together/joining.ts'
import { cargoOfOrders } from './cargo.ts'
import { findRoute, quoteFreight } from './freight.ts'
import { addDebt, debtOf, owedYen, oweLateShipping, oweShipping, shippingFeesOf } from './owedFees.ts'

async function startWithOrders() {
  const market = startMockBackEnd()
  const orders = await signInMember(market)
  const stored = orders.all.filter((order) => isAvailable(order) && !order.madeBy && !order.packed)
  return { market, shopper: orders.shopper, orders, stored: stored as [Order, Order, ...Order[]] }
}

test("the next parcel pays a member's debt, and another priced with it is refused", async () => {
  const { market, shopper, orders, stored } = await startWithOrders()
  const [first, second] = stored
  runInMarket(market, () => {
    addDebt(shopper, { order: first, title: '代缴关税差额', yen: 70 })
    const price = (order: Order) =>
      quoteFreight(cargoOfOrders([order]), findRoute('JP_EMS') as ShippingRoute, {}, { percent: 100, debt: debtOf(shopper) })
    const [quote, stale] = [price(first), price(second)]
    expect(quote.charges).toContainEqual(expect.objectContaining({ name: 'owedOther', yen: 70 }))
    orders.ship(first, { quote })
    expect(debtOf(shopper)).toBe(0)
    expect(() => orders.ship(second, { quote: stale })).toThrow('这笔付款已失效')
    orders.ship(second, { quote: price(second) })
  })
})

test("an order's debt moves with its goods through a split and a merge", async () => {
  const { market, orders, stored } = await startWithOrders()
  const two = stored.find(({ items }) => items.length === 2) as Order
  runInMarket(market, () => {
    oweShipping(two, { title: '运费补差', yen: 350 })
    const bills = divideBill(
      two.bill,
      two.items.map((item) => [item]),
    )
    const parts = orders.split(
      two,
      two.items.map((item, index) => ({ items: [item], bill: bills[index] ?? two.bill })),
    )
    expect([two, ...parts].map(owedYen)).toEqual([0, 350, 0])
    const merged = orders.combine(parts)
    expect(owedYen(merged)).toBe(350)
    const quote = quoteFreight(cargoOfOrders([merged]), findRoute('JP_EMS') as ShippingRoute, {}, { percent: 100 })
    orders.ship(merged, { quote })
    expect([merged, ...parts].map(owedYen)).toEqual([0, 0, 0])
  })
})

test("a seller's fee goes to the part of a split order with their heaviest goods", async () => {
  const { market, orders, stored } = await startWithOrders()
  const [first, second] = stored
  const [item, other] = [first.items[0], second.items[0]] as [OrderItem, OrderItem]
  runInMarket(market, () => {
    oweShipping(
      first,
      { title: '运费补差', yen: 480, seller: item.goods.seller },
      { title: '运费补差', yen: 350, seller: other.goods.seller },
    )
    const contents = [{ ...item, grams: 20 }, other, { ...item, price: 100 }]
    const parts = orders.split(
      first,
      contents.map((one) => ({ items: [one], bill: first.bill })),
    )
    expect(parts.map(owedYen)).toEqual([0, 350, 480])
  })
})

test('an order with free shipping to the warehouse never has a debt for it', async () => {
  const { orders } = await startWithOrders()
  const owing = orders.all.filter((order) => !order.madeBy && shippingFeesOf(order).length)
  expect(owing.length).toBeGreaterThan(0)
  expect(owing.filter(({ bill }) => !bill.shipping)).toEqual([])
})

test('for goods bought by link, each shop charges its shipping once', async () => {
  const { stored } = await startWithOrders()
  const [first, second] = stored
  const items = [...first.items, ...first.items, ...second.items].map((item) => ({
    ...item,
    goods: { ...item.goods, page: 'https://shop.example/1' },
  }))
  const order = { ...first, items }
  oweLateShipping(order)
  expect(first.items[0]?.goods.seller).not.toBe(second.items[0]?.goods.seller)
  expect(owedYen(order)).toBe(960)
})
