import {
  jsonToBool,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToString,
  jsonToStringOrEmpty,
  listOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'

/**
 * The kinds of coupon, by their codes: an amount off the price, one that is exchanged for points, a percentage off the price, and one that
 * has an order bought before others.
 */
export const couponTypes = { cash: 1, score: 2, discount: 3, creditSecond: 10 } as const

/** Both codes of coupons for the freight. The app treats them alike. */
export const freightCoupons = { usual: 8, other: 9 } as const

export const userCouponFields = {
  id: jsonToId,
  val: jsonToString,
  /** The value as it is shown, without its unit. */
  val_desc: jsonToStringOrEmpty,
  unit: jsonToStringOrEmpty,
  max_deduct_jp: jsonToStringOrEmpty,
  coupon_type_desc: jsonToString,
  /** The time in which the user can use the coupon. */
  use_time: jsonToStringOrEmpty,
  title: jsonToStringOrEmpty,
  /** How soon the coupon expires, in HTML. */
  expire_cutdown: jsonToStringOrEmpty,
  can_use: jsonToBool,
  /** The conditions of the coupon. */
  content: jsonToString,
  /** 1 where the user can pay with points and this coupon together. */
  enable_use_score: jsonToFlag,
  /** Only read for coupons that reduce the freight. */
  org_coupon_type: oneOf(freightCoupons),
  order_min_price_jp: jsonToInt,
  coupon_type: oneOf(couponTypes),
}

/** A coupon that the user has. */
export const userCoupon = record(userCouponFields)
export type UserCoupon = RecordOf<typeof userCoupon>
export const userCoupons = listOf(userCoupon)

/** The coupons that a payment can be made with, and those that it can't. */
export const couponsOffered = record({
  /** How much the chosen coupon saves, or how many coupons there are to choose from. May hold HTML. */
  coupon_desc: jsonToStringOrEmpty,
  /** The coupon that the payment uses at present. */
  coupon_info: orNone(userCoupon),
  available_coupon_list: orEmpty(userCoupons),
  unavailable_coupon_list: orEmpty(userCoupons),
})
export type CouponsOffered = RecordOf<typeof couponsOffered>
