import {
  type auctionAuctionBid,
  type orderCheaper,
  type orderOrderPay,
  whenMissing,
} from '../../../../src/api/checkout/checkout.ts'
import type { ApiRequest } from '../../../ApiRequest.ts'
import { objectionToBuying } from '../../../catalogue/amounts.ts'
import { goodsDetail } from '../../../catalogue/detail/detail.ts'
import { sampleOf } from '../../../catalogue/detail/samples/index.ts'
import { type Fields, type FieldsOf, isYes, parseFields, parseList, Refusal } from '../../../endpoint.ts'
import { type Market, memoized, type Shopper } from '../../../market.ts'
import { addressesOf } from '../../../people/account/addresses.ts'
import { saveIdentity } from '../../../people/account/identities.ts'
import { balanceOf } from '../../../people/balance.ts'
import { cartOf } from '../../../people/cart.ts'
import { markAsLarge } from '../../../people/largeGoods.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import type { Quote } from '../../../people/orders/quote.ts'
import { levelOf } from '../../../people/rewards/membership.ts'
import { mustIdentify, previewRecord } from './preview.ts'
import type { Find, Purchase } from './purchases.ts'
import { speedCouponOrRefuse } from './speed.ts'

type Choices = Fields<'use_coupon' | 'user_coupon_id' | 'use_balance_deduct'>
type Form = FieldsOf<typeof orderOrderPay> & FieldsOf<typeof orderCheaper> & FieldsOf<typeof auctionAuctionBid>
type CheckoutFields = Choices & Partial<Form>

export const choicesIn = ({ user_coupon_id, use_coupon, use_balance_deduct, purchase_together }: CheckoutFields) => ({
  couponId: user_coupon_id,
  usesCoupon: isYes(use_coupon),
  usesBalance: isYes(use_balance_deduct),
  isJoined: isYes(purchase_together),
})

export const instructionsIn = ({ out_of_stock_handle, is_choose_cc_filing }: Partial<Form>) => ({
  whenMissing: out_of_stock_handle === whenMissing.refundAll ? ('refundAll' as const) : ('buyRest' as const),
  isFiled: isYes(is_choose_cc_filing),
})

function quoteFor(shopper: Shopper, { items, bid }: Purchase, fields: CheckoutFields) {
  for (const { goods } of items) {
    const objection = objectionToBuying(goods, Boolean(bid))
    if (objection) throw new Refusal(4101, `“${goods.nameZh}”${objection}`)
    const { min_level = 0, min_balance = 0 } = sampleOf(goods)?.detail?.(goods).user_info ?? {}
    if (levelOf(shopper) < min_level || balanceOf(shopper).total < min_balance)
      throw new Refusal(4101, '您的会员等级或账户余额不足，不能购买该商品')
  }
  const short = items.find(({ goods, count }) => goods.stock < count)?.goods
  if (short) throw new Refusal(4101, `“${short.nameZh}”仅剩${short.stock}件，请修改数量`)
  return ordersOf(shopper).quote(items, choicesIn(fields), bid)
}

export const isCouponRefused = ({ user_coupon_id, use_coupon }: Choices, { coupon }: Quote) =>
  Boolean(user_coupon_id && isYes(use_coupon) && !coupon)

const paymentShares = ({ bill, balance }: Quote) => ({ paid: bill.total - balance, balance })

/**
 * The amounts that the checkout last showed for each purchase, by its name. If they have changed, the order is refused, so that
 * shoppers never pay more than they saw.
 */
const shownAmountsOf = memoized((_: Shopper) => new Map<string, ReturnType<typeof paymentShares>>())
/** Names a purchase by what the shopper asks for, not by its price, which another window may change. */
const purchaseKey = ({ ids, pid, bid_uniq_key, buy_count, price_jp, ...fields }: CheckoutFields) =>
  JSON.stringify([
    [parseList(ids), pid, bid_uniq_key, buy_count || '1', price_jp],
    isYes(fields.use_coupon) && (fields.user_coupon_id ?? ''),
    isYes(fields.use_balance_deduct),
  ])

export function preview<Params extends CheckoutFields>(find: Find<Params>, fields: Params, { user }: ApiRequest) {
  const purchase = find(user, fields)
  const quote = quoteFor(user, purchase, fields)
  const isRefused = isCouponRefused(fields, quote)
  // A shopper who can't use the chosen coupon sees the price without it, and orders at that price.
  const shownFields = isRefused ? { ...fields, use_coupon: '0' } : fields
  shownAmountsOf(user).set(purchaseKey(shownFields), paymentShares(quote))
  return previewRecord(user, {
    quote,
    ids: purchase.ids,
    source: fields.pay_src,
    payId: fields.pay_id,
    usesBalance: isYes(fields.use_balance_deduct),
    isRefused,
    isBid: Boolean(purchase.bid),
  })
}

function assertSameTerms(shopper: Shopper, quote: Quote, fields: CheckoutFields) {
  const lastAmounts = shownAmountsOf(shopper).get(purchaseKey(fields))
  const { paid, balance } = paymentShares(quote)
  if (isCouponRefused(fields, quote)) throw new Refusal(4111, '优惠券已使用或不能用于这笔订单')
  if (lastAmounts && (lastAmounts.paid !== paid || lastAmounts.balance !== balance))
    throw new Refusal(4110, '价格有变动，请确认后再提交')
  if (parseList(fields.fragile_pids).length && fields.fragile_risk_confirmed !== '1')
    throw new Refusal(4112, '请确认易碎品的运输风险')
}

export function submit<Params extends CheckoutFields>(find: Find<Params>, fields: Params, { user, market }: ApiRequest) {
  const purchase = find(user, fields)
  const quote = quoteFor(user, purchase, fields)
  assertSameTerms(user, quote, fields)
  const speedCoupon = isYes(fields.use_credit_second) ? speedCouponOrRefuse(user) : undefined
  if (mustIdentify(user, purchase)) verifyIdentity(user, market, fields)
  const { sn, id } = ordersOf(user).place(quote, {
    speedCoupon,
    payId: fields.pay_id,
    bid: purchase.bid,
    address: fields.user_address_id ? addressesOf(user).findOrRefuse(fields.user_address_id) : undefined,
    options: {
      ...instructionsIn(fields),
      isJoined: isYes(fields.purchase_together),
      isByParcel: Boolean(purchase.ids),
      isHurried: Boolean(speedCoupon) || isYes(fields.use_auto_purchase),
      fragile: parseList(fields.fragile_pids).map(String),
      source: fields.pay_src,
    },
  })
  if (purchase.ids) cartOf(user).remove(purchase.ids)
  // Except in the cart, the app has the shopper accept a large item's freight first, so the service doesn't ask again.
  else for (const { goods } of purchase.items) if (goodsDetail(goods).is_large) markAsLarge(user, goods)
  return { order_sn: sn, id }
}

export function verifyIdentity(shopper: Shopper, market: Market, { verify }: Partial<Form>) {
  if (!verify) throw new Refusal(1, '实名认证信息不能为空')
  const { idcard_name, idcard_num } = parseFields(verify)
  saveIdentity(shopper, market, { idcard_name, idcard_num })
}
