import { publishing, retryIfLost, unlessDone } from '../client/changes'
import { jsonToInt, jsonToString, jsonToStringList, listOf, oneOf, type RecordOf, record, requiredOrEmpty } from '../client/read'
import { get, type NoParams, noContent, postQuietly } from '../client/request'
import { freightCoupons, userCoupons } from './userCoupon'

export const cardCouponItem = record({
  coupon_id: jsonToString,
  max_receive_count: jsonToInt,
  received_count: jsonToInt,
  residual_num: jsonToInt,
  val: jsonToString,
  unit: jsonToString,
  order_min_price_jp: jsonToInt,
  site_name: jsonToString,
  site_id: jsonToStringList,
  /** Undefined unless the coupon reduces the freight. */
  coupon_type: oneOf(freightCoupons),
  coupon_classification: jsonToString,
})
export type CardCouponItem = RecordOf<typeof cardCouponItem>

export const couponThresholdLabel = ({ order_min_price_jp }: Pick<CardCouponItem, 'order_min_price_jp'>) =>
  order_min_price_jp < 1 ? '无门槛' : `满${order_min_price_jp}円可用`

/** `coupon_ids`: ids joined by commas. */
export const couponGetListByIds = get<{ coupon_ids: string }, CardCouponItem[]>('/Coupon/getListByIds', listOf(cardCouponItem))
export const couponGetRecommendCoupons = get<{ coupon_sort: string; recommend_position?: string }, CardCouponItem[]>(
  '/Coupon/getRecommendCoupons',
  listOf(cardCouponItem),
)

export const couponRefusals = { hasAll: 7006, isGone: 7008 }
/** `couponRefusals` change the coupon's card: the user has as many as they may have, or none are left. */
export const userSendCoupon = publishing('coupon', get<{ coupon_id: string }, void>('/User/sendCoupon', noContent))

const myCouponLists = requiredOrEmpty(record({ not_use_list: userCoupons, used_list: userCoupons, expired_list: userCoupons }))
export type MyCouponLists = RecordOf<typeof myCouponLists>
export const couponGetList = get<NoParams, MyCouponLists>('/Coupon/getList', myCouponLists)

export const couponIsUsed = 7010
export const couponCouponExchangePoint = publishing(
  'coupon',
  retryIfLost(postQuietly<{ user_coupon_id: string }, void>('/Coupon/couponExchangePoint', noContent), unlessDone(couponIsUsed)),
)
