import { type auctionGetAuctionBidInfo, bidRefusals, bidTimes } from '../../../../src/api/checkout/auctionBid.ts'
import type { auctionAuctionBid, orderCheaper } from '../../../../src/api/checkout/checkout.ts'
import { oneOf } from '../../../../src/api/client/read.ts'
import { bidTypes } from '../../../../src/api/lists/codes.ts'
import { objectionToBuying, objectionToCount, quantityStepOf } from '../../../catalogue/amounts.ts'
import { auctionRound, auctionStateForShopper, canBidLate, isAuction, lateBy } from '../../../catalogue/auctions.ts'
import type { PurchaseItem } from '../../../catalogue/prices/bill.ts'
import { inYen } from '../../../catalogue/prices/money.ts'
import { objectionToChosen, readServices } from '../../../catalogue/prices/services.ts'
import { type Fields, type FieldsOf, isYes, parseIds, parseObject, Refusal } from '../../../endpoint.ts'
import { memoized, type Shopper } from '../../../market.ts'
import { cartOf } from '../../../people/cart.ts'
import { newId } from '../../../people/newId.ts'
import type { Bid } from '../../../people/orders/bids.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { goodsOrRefuse } from '../../goods/goods.ts'

export interface Purchase {
  items: PurchaseItem[]
  /** The ids of the cart's entries that are bought. */
  ids?: string[]
  bid?: Bid
}

export type Find<Params> = (shopper: Shopper, fields: Params) => Purchase

export const fromCart: Find<Fields<'ids'>> = (shopper, { ids }) => {
  const chosen = parseIds(ids, '请选择要结算的商品')
  const entries = chosen.map((id) => cartOf(shopper).findOrRefuse(id))
  return { items: entries.map(({ goods, count, services }) => ({ goods, count, services })), ids: chosen }
}

const parseAmount = (text = '') => (/^[\d,]+$/.test(text) ? Number(text.replaceAll(',', '')) : Number.NaN)

export const fromGoods: Find<Fields<'pid'> & Partial<FieldsOf<typeof orderCheaper>>> = (
  _,
  { pid, buy_count, vas_options, price_jp, apply_goods_ask },
) => {
  const goods = goodsOrRefuse(pid)
  const count = Number(buy_count) || quantityStepOf(goods)
  const price = price_jp ? parseAmount(price_jp) : undefined
  const obstacle = objectionToBuying(goods, false)
  const objection = obstacle ? `商品${obstacle}` : objectionToCount(goods, count)
  if (objection) throw new Refusal(4101, objection)
  if (price !== undefined && !(price > 0 && price <= goods.price)) throw new Refusal(1, '还价金额有误，请重新填写')
  return {
    items: [{ goods, count, services: readServices(parseObject(vas_options)), price, hasMessage: isYes(apply_goods_ask) }],
  }
}

/** The bids that each shopper is about to place, by the keys that the app got for them. */
const bidsAskedBy = memoized((_: Shopper) => new Map<string, { bid: Bid; isGuarded: boolean }>())

const bidRefusal = (message: string) => new Refusal(bidRefusals.notNow, message)

/** Others may have bid more meanwhile, and so may the shopper, in another window. */
function assertBidAllowed(shopper: Shopper, { goods, price, isBuyNow, endsAt }: Bid) {
  const { price: current, step, bids, hasEnded, endsAt: endsNow } = auctionStateForShopper(goods)
  if (hasEnded || endsNow !== endsAt || !goods.stock) throw bidRefusal('竞拍已结束')
  const ownBid = ordersOf(shopper).findBid(goods)
  if (ownBid?.bid && ownBid.stage === 'bidding' && price <= ownBid.bid.price)
    throw bidRefusal(`您已出价${inYen(ownBid.bid.price)}，新的出价须更高`)
  const minPrice = bids ? current + step : current
  if (!isBuyNow && !(price >= minPrice)) throw bidRefusal(`当前价格已变动，出价不能低于${inYen(minPrice)}`)
}

/** Returns the key with which the shopper then orders. */
export function askForBid(
  shopper: Shopper,
  { pid, bid_type, bid_price_jp, bid_time_type, jp_shipping_guard }: FieldsOf<typeof auctionGetAuctionBidInfo>,
) {
  const goods = goodsOrRefuse(pid)
  if (!isAuction(goods)) throw bidRefusal('该商品不在竞拍中')
  const { buyNowPrice } = goods.auction
  const isBuyNow = oneOf(bidTypes)(bid_type) === bidTypes.buyNow
  if (isBuyNow && !buyNowPrice) throw bidRefusal('该商品没有一口价')
  const price = isBuyNow ? Number(buyNowPrice) : parseAmount(bid_price_jp)
  if (!isBuyNow && buyNowPrice && price > buyNowPrice) throw bidRefusal('出价不能高于一口价')
  const { endsAt } = auctionRound(goods)
  const isLate = oneOf(bidTimes)(bid_time_type) === bidTimes.late && canBidLate(endsAt)
  const bid = { goods, price, isBuyNow, endsAt, placedAt: isLate ? endsAt - lateBy : undefined }
  assertBidAllowed(shopper, bid)
  const key = newId()
  bidsAskedBy(shopper).set(key, { bid, isGuarded: isYes(jp_shipping_guard) })
  return { key, bid }
}

export const fromBid: Find<Fields<'bid_uniq_key' | 'vas_options'> & Partial<FieldsOf<typeof auctionAuctionBid>>> = (
  shopper,
  { bid_uniq_key = '', vas_options, apply_bundle },
) => {
  const request = bidsAskedBy(shopper).get(bid_uniq_key)
  if (!request) throw bidRefusal('出价已失效，请重新出价')
  const { bid, isGuarded } = request
  assertBidAllowed(shopper, bid)
  const services = readServices(parseObject(vas_options))
  const objection = objectionToChosen(services, bid.goods, { isShared: isYes(apply_bundle) })
  if (objection) throw new Refusal(1, objection)
  return {
    bid,
    items: [{ goods: bid.goods, count: 1, price: bid.price, services, isGuarded }],
  }
}
