import { cartRefusals } from '../../src/api/checkout/cart.ts'
import { noServices, type ServiceValues } from '../../src/api/checkout/serviceKinds.ts'
import { maxCountOf, objectionToBuying, objectionToCount, quantityStepOf } from '../catalogue/amounts.ts'
import { priceNow } from '../catalogue/auctions.ts'
import { marketToday } from '../catalogue/currentMarket.ts'
import { type Goods, goodsOfSeller } from '../catalogue/goods.ts'
import { sum } from '../catalogue/lists.ts'
import type { PurchaseItem } from '../catalogue/prices/bill.ts'
import { randomFrom } from '../catalogue/random.ts'
import { Refusal, refuse } from '../endpoint.ts'
import { memoized, type Shopper } from '../market.ts'
import { choosePastGoods } from './lists/choosePastGoods.ts'
import { newId } from './newId.ts'
import { isNewcomer } from './standing.ts'

export interface CartEntry extends PurchaseItem {
  id: string
  isTicked: boolean
  /** The price of one piece when it was added to the cart, in yen. */
  priceThen: number
  /** The page or list where the shopper found the item. */
  source: string
}

const maxCartSize = 200

class Cart {
  /** The latest first. */
  entries: CartEntry[] = []

  get pieces() {
    return sum(this.entries.map(({ count }) => count))
  }

  get ticked() {
    return this.entries.filter(({ isTicked, goods }) => isTicked && !objectionToBuying(goods, false))
  }

  add(goods: Goods, count: number, { services, source }: { services?: ServiceValues; source?: string } = {}) {
    const objection = objectionToBuying(goods, false)
    if (objection) throw new Refusal(1, `商品${objection}`)
    const held = this.entries.find((entry) => entry.goods.pid === goods.pid)
    if (!held && this.entries.length >= maxCartSize)
      throw new Refusal(cartRefusals.isFull, `购物袋最多可放${maxCartSize}种商品，请清理后再加入`)
    const entry = held ?? this.entryOf(goods)
    this.setCount(entry, (held?.count ?? 0) + count)
    entry.isTicked = true
    entry.services = services ?? entry.services
    entry.source = source || entry.source
    this.entries = [entry, ...this.entries.filter((other) => other !== entry)]
  }

  entryOf = (goods: Goods): CartEntry => ({
    id: newId(),
    goods,
    count: quantityStepOf(goods),
    services: noServices,
    isTicked: false,
    priceThen: priceNow(goods),
    source: '',
  })

  setCount(entry: CartEntry, count: number) {
    // The shop may have fewer pieces left than the cart. The shopper can still remove them one by one.
    const objection = objectionToCount(entry.goods, count, Math.max(maxCountOf(entry.goods), entry.count))
    if (objection) throw new Refusal(1, objection)
    entry.count = count
  }

  findOrRefuse = (id?: string) => this.entries.find((entry) => entry.id === id) ?? refuse(1, '该商品已不在购物袋中')

  remove(ids: string[]) {
    this.entries = this.entries.filter(({ id }) => !ids.includes(id))
  }
}

/** Of all shoppers of a market. */
const cartsIn = memoized((_: object): Cart[] => [])

export const isInAnyCart = ({ pid }: Goods) =>
  cartsIn(marketToday()).some(({ entries }) => entries.some(({ goods }) => goods.pid === pid))

export const cartOf = memoized((shopper: Shopper) => {
  const cart = new Cart()
  cartsIn(marketToday()).push(cart)
  if (isNewcomer(shopper)) return cart
  const random = randomFrom(`cart of ${shopper.phone}`)
  const found = [1, 2, 3, 4, 7].map((index) => choosePastGoods(random, index))
  const beside = found.slice(0, 2).flatMap(({ seller, pid }) => {
    const others = goodsOfSeller(seller.id).filter((goods) => goods.pid !== pid && !goods.auction && goods.stock > 0)
    return others.slice(0, 1)
  })
  cart.entries = [...new Set([...found, ...beside])].map((goods, index) => ({
    ...cart.entryOf(goods),
    isTicked: index < 1,
    priceThen: Math.round(priceNow(goods) * (index % 3 === 0 ? 1.12 : 1)),
  }))
  return cart
})
