import { noServices } from '../../src/api/checkout/serviceKinds.ts'
import { objectionToBuying } from '../catalogue/amounts.ts'
import { lowerPrice, priceBeforeOffer } from '../catalogue/generators/stock.ts'
import type { Goods } from '../catalogue/goods.ts'
import { inYen } from '../catalogue/prices/money.ts'
import { day, now } from '../catalogue/time.ts'
import { Refusal } from '../endpoint.ts'
import { memoized, type Shopper } from '../market.ts'
import { sendGoodsMessage } from './messages/index.ts'
import { isTooLow } from './orders/course.ts'
import { schedule } from './schedule.ts'
import { askForPrice, payForMessage } from './sellerMessages.ts'

export const maxOffersADay = 5

const shareOf = ({ price }: Goods, share: number) => Math.ceil((price * share) / 10) * 10
export const lowestOffer = (goods: Goods) => shareOf(goods, 0.8)
export const proposedOffers = (goods: Goods) =>
  [0.95, 0.9, 0.85, 0.8].map((share) => ({ title: `${share * 10}折`, price_jp: String(shareOf(goods, share)) }))

/** Sellers lower a price only once. */
export const hasComeDown = (goods: Goods) => goods.price < priceBeforeOffer(goods)

/** The lower prices that a shopper has asked sellers for: once for each item, and a few times a day. */
class Offers {
  private readonly offers = new Map<string, { price: number; at: number }>()

  constructor(private readonly shopper: Shopper) {}

  get offersLeft() {
    return maxOffersADay - [...this.offers.values()].filter(({ at }) => now() - at < day).length
  }

  priceFor = ({ pid }: Goods) => this.offers.get(pid)?.price

  objectionTo(goods: Goods) {
    const obstacle = objectionToBuying(goods, false)
    if (obstacle) return `商品${obstacle}`
    if (hasComeDown(goods)) return '卖家已经降价，请按现在的价格购买'
    const ownOffer = this.priceFor(goods)
    return ownOffer ? `您已还价${inYen(ownOffer)}，每件商品只能还价一次` : this.offersLeft > 0 ? '' : '今日还价次数已用完'
  }

  make(goods: Goods, price: number, hasMessage: boolean) {
    const objection = this.objectionTo(goods)
    if (objection) throw new Refusal(1, objection)
    if (price < lowestOffer(goods)) throw new Refusal(1, `最低还价${inYen(lowestOffer(goods))}`)
    if (price >= goods.price) throw new Refusal(1, `还价须低于现价${inYen(goods.price)}`)
    if (hasMessage) payForMessage(this.shopper)
    this.offers.set(goods.pid, { price, at: now() })
    const isAccepted = !isTooLow({ goods, price, count: 1, services: noServices, hasMessage })
    if (hasMessage) askForPrice(this.shopper, goods, price, isAccepted)
    schedule(this.shopper, 1, () => {
      if (!isAccepted) return sendGoodsMessage(this.shopper, goods, '卖家没有接受您的价格', `您的价格：${inYen(price)}`)
      // Another shopper may have got an even lower price meanwhile.
      if (price < goods.price) lowerPrice(goods, price)
      sendGoodsMessage(this.shopper, goods, '卖家接受了您的价格', `现在${inYen(goods.price)}，请在24小时内购买`)
    })
  }
}

export const offersOf = memoized((shopper: Shopper) => new Offers(shopper))
