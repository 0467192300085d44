import {
  codeOf,
  jsonToBool,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../road/read'

/** The kinds of coupon, by their codes: money off, to be changed into points, a share off, and the right to be bought for first. */
export const CouponType = { cash: 1, score: 2, discount: 3, creditSecond: 10 } as const

export const userCouponFields = {
  id: jsonToId,
  val: jsonToString,
  /** The value as it is shown, without its unit. */
  val_desc: jsonToString,
  unit: jsonToString,
  max_deduct_jp: jsonToString,
  coupon_type_desc: jsonToString,
  /** When it can be used. */
  use_time: jsonToString,
  title: jsonToString,
  /** How soon it ends, in HTML. */
  expire_cutdown: jsonToString,
  can_use: jsonToBool,
  /** The conditions. */
  content: jsonToString,
  /** Points can be used beside it. */
  enable_use_score: jsonToFlag,
  org_coupon_type: jsonToInt,
  order_min_price_jp: jsonToInt,
  coupon_type: codeOf(1, 2, 3, 10),
}

/** A coupon that the user has. */
export const userCoupon = record(userCouponFields)
export type UserCoupon = RecordOf<typeof userCoupon>
export const userCoupons = listOf(userCoupon)

/** The coupons that a payment can be made with, and those that it can't. */
export const couponsOffered = record({
  /** What it saves, or how many there are to choose from. May hold HTML. */
  coupon_desc: jsonToString,
  /** The one in use. */
  coupon_info: orNone(userCoupon),
  available_coupon_list: orEmpty(userCoupons),
  unavailable_coupon_list: orEmpty(userCoupons),
})
export type CouponsOffered = RecordOf<typeof couponsOffered>
