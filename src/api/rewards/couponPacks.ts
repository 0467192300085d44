import { defaultsUnlessSent, jsonToInt, jsonToString, listOrMembersOf, orEmpty, type RecordOf, record } from '../client/read'
import { get } from '../client/request'

const packCoupon = record({
  title: jsonToString,
  content: jsonToString,
  quantity_text: jsonToString,
  valid_period_text: jsonToString,
})
export type PackCoupon = RecordOf<typeof packCoupon>

/** Amounts and times are texts, ready to be shown. */
export const couponPack = record({
  id: jsonToInt,
  order_sn: jsonToString,
  bundle_title: jsonToString,
  coupon_card_list: orEmpty(listOrMembersOf(packCoupon)),
  coupon_total_count: jsonToInt,
  used_coupon_count: jsonToInt,
  pay_time_text: jsonToString,
  pay_amount_jp_text: jsonToString,
  pay_amount_rmb_text: jsonToString,
  balance_deduct_jp_text: jsonToString,
  exchange_rate_text: jsonToString,
  use_status_text: jsonToString,
  use_status_color: jsonToString,
})
export type CouponPack = RecordOf<typeof couponPack>

const couponPackPage = defaultsUnlessSent(
  record({ list: listOrMembersOf(couponPack), total_count: jsonToInt, total_page: jsonToInt }),
)
type CouponPackPage = RecordOf<typeof couponPackPage>

const packsOnPage = 10
const getBundleOrderList = get<{ page: number; count: number }, CouponPackPage>('/Coupon/getBundleOrderList', couponPackPage)
export const couponGetBundleOrderList = (page: number) => getBundleOrderList({ page, count: packsOnPage })

export type { getBundleOrderList }
