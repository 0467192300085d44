import { type CheckoutPreview, whenMissing } from '../../../../src/api/checkout/checkout.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { isFragile } from '../../../catalogue/freight/weights.ts'
import { sum } from '../../../catalogue/lists.ts'
import { goodsCheaperJoined, priceOf } from '../../../catalogue/prices/bill.ts'
import { identityFrom } from '../../../catalogue/prices/fees.ts'
import { exchangeRate, toYuan, yenDigits } from '../../../catalogue/prices/money.ts'
import { now } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import type { Shopper } from '../../../market.ts'
import { isVerified } from '../../../people/account/identities.ts'
import { goodsLine } from '../../../people/orders/goodsLine.ts'
import type { Quote } from '../../../people/orders/quote.ts'
import { couponsToTake } from '../../../people/rewards/couponOffers.ts'
import { couponRecord } from '../../../people/rewards/couponRecord.ts'
import { couponEndsAt } from '../../../people/rewards/coupons.ts'
import { hasPaid } from '../../../people/standing.ts'
import { ownPayTypes, payTypes } from '../../payment/pay.ts'
import { balanceRecord, chargeRows, togetherRecord } from './charges.ts'
import type { Purchase } from './purchases.ts'
import { speedOffer } from './speed.ts'

/** The first choice is the default. */
const waysWhenMissing = [
  { k: whenMissing.buyRest, v: '缺货商品退款，其余继续购买' },
  { k: whenMissing.refundAll, v: '任一商品缺货，整单退款' },
]

/** Orders from the cart need an identity only when their parcel leaves. */
export const mustIdentify = (shopper: Shopper, { ids, items }: Purchase) =>
  !ids && !isVerified(shopper) && items.some((each) => priceOf(each) >= identityFrom)

/** The coupon of which the app reminds a newcomer who wants to leave the checkout. */
function newcomerOffer({ fitting }: Quote): JsonOf<CheckoutPreview['user_profile']> {
  const offer = fitting.find(({ coupon }) => coupon.isForNewcomers)
  return offer && { coupon_info: couponRecord(offer), new_user_deadline: Math.floor((couponEndsAt(offer) - now()) / 1000) }
}

export interface PreviewOptions {
  quote: Quote
  /** The ids of the cart's entries, in the order of the goods. */
  ids?: string[]
  source?: string
  payId?: string
  usesBalance: boolean
  /** Whether the shopper has chosen a coupon that they can't use. */
  isRefused: boolean
  isBid?: boolean
}

export function previewRecord(
  shopper: Shopper,
  options: PreviewOptions,
): JsonOf<CheckoutPreview> & { out_of_stock_handling_map: object[] } {
  const { quote, ids, source = '', payId, usesBalance, isRefused, isBid } = options
  const { items, bill, coupon, fitting, others, balance } = quote
  const sellers = [...new Set(items.map(({ goods }) => goods.seller))]
  const types = isBid ? ownPayTypes : payTypes
  const chosen = types.find(({ pay_id }) => pay_id === payId) ?? types[0]
  const canNote = items.some(({ goods }) => goods.siteId !== siteIds.amazon)
  const joinable = isBid ? [] : goodsCheaperJoined(items)
  return {
    detail: {
      pay_amount: toYuan(bill.total - balance).toFixed(2),
      pay_amount_jp: yenDigits(bill.total - balance),
      exchange_rate: String(exchangeRate),
      goods_count: sum(items.map(({ count }) => count)),
      together_show: joinable.length > 0,
      together_detail: joinable.length ? togetherRecord(quote) : undefined,
      user_balance_info: balanceRecord(quote, usesBalance),
    },
    shop_list: sellers.map(({ id, siteId, nameZh }) => ({ id, site_id: siteId, name: nameZh })),
    goods_list: items.map((each, index) => goodsLine(each, { id: ids?.[index] ?? '', pay_src: source })),
    pay_type_list: types.map((type) => ({ ...type, selected: type === chosen })),
    coupon_info: {
      coupon_info: coupon && couponRecord(coupon),
      available_coupon_list: fitting.map(couponRecord),
      unavailable_coupon_list: others.map(couponRecord),
    },
    out_of_stock_handling_map: waysWhenMissing,
    user_profile: { is_order_meet: Number(hasPaid(shopper)), ...newcomerOffer(quote) },
    charge_details: chargeRows(quote, couponsToTake(shopper)),
    need_verify: mustIdentify(shopper, { ids, items }),
    use_coupon_tips: isRefused ? '您选择的优惠券不能用于这笔订单，已为您取消。' : '',
    note_config: { enable: canNote, disable_text: canNote ? '' : '日本亚马逊由系统自动下单，无法备注' },
    credit_second_info: speedOffer(shopper, items),
    fragile_preview: { has_wait_fragile: items.some(({ goods }) => isFragile(goods)) },
  }
}
