import {
  jsonToBool,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToString,
  listOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'

/**
 * `cash`: an amount off the price. `score`: exchanged for points. `discount`: a percentage off the price. `creditSecond`: has an
 * order bought before others.
 */
export const couponTypes = { cash: 1, score: 2, discount: 3, creditSecond: 10 } as const

/** Both reduce the freight. The app treats them alike. */
export const freightCoupons = { usual: 8, other: 9 } as const

export const userCouponFields = {
  id: jsonToId,
  val: jsonToString,
  /** The value as it is shown, without its unit. */
  val_desc: jsonToString,
  unit: jsonToString,
  max_deduct_jp: jsonToString,
  coupon_type_desc: jsonToString,
  use_time: jsonToString,
  title: jsonToString,
  /** How soon the coupon expires, in HTML. */
  expire_cutdown: jsonToString,
  can_use: jsonToBool,
  /** The conditions of the coupon. */
  content: jsonToString,
  enable_use_score: jsonToFlag,
  /** Undefined unless the coupon reduces the freight. */
  org_coupon_type: oneOf(freightCoupons),
  order_min_price_jp: jsonToInt,
  coupon_type: oneOf(couponTypes),
}

export const userCoupon = record(userCouponFields)
export type UserCoupon = RecordOf<typeof userCoupon>
export const userCoupons = listOf(userCoupon)

export const couponOffer = record({
  /** What the chosen coupon saves, or how many coupons there are to choose from. May contain HTML. */
  coupon_desc: jsonToString,
  /** The coupon that the payment currently uses. */
  coupon_info: orNone(userCoupon),
  available_coupon_list: orEmpty(userCoupons),
  unavailable_coupon_list: orEmpty(userCoupons),
})
export type CouponOffer = RecordOf<typeof couponOffer>
