import * as api from '../../../src/api/rewards/coupons.ts'
import { freightCoupons } from '../../../src/api/rewards/userCoupon.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { type Coupon, coupons as catalogue, findCoupon } from '../../catalogue/prices/coupons.ts'
import { now } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import { copiesLeft, copiesTaken, handOut, isOfferedTo } from '../../people/rewards/couponOffers.ts'
import { cardValueOf, couponRecord } from '../../people/rewards/couponRecord.ts'
import { couponStateOf, couponsOf, exchangeCoupon } from '../../people/rewards/coupons.ts'

const cardRecord = (coupon: Coupon, { visitor }: ApiRequest): JsonOf<api.CardCouponItem> => ({
  coupon_id: coupon.id,
  max_receive_count: coupon.perShopper,
  received_count: copiesTaken(coupon, visitor),
  residual_num: copiesLeft(coupon),
  val: cardValueOf(coupon),
  unit: coupon.unit,
  order_min_price_jp: coupon.minimum,
  site_name: coupon.place?.name ?? '',
  site_id: coupon.place ? [coupon.place.id] : [],
  coupon_type: coupon.goesFor === 'shipping' ? freightCoupons.usual : undefined,
  coupon_classification: coupon.name,
})

export const coupons: Endpoints = {
  '/Coupon/getListByIds': (
    { coupon_ids = '' }: FieldsOf<typeof api.couponGetListByIds>,
    call,
  ): ResponseOf<typeof api.couponGetListByIds> =>
    coupon_ids.split(',').flatMap((id) => {
      const coupon = findCoupon(id)
      return coupon ? [cardRecord(coupon, call)] : []
    }),
  '/Coupon/getRecommendCoupons': (_, call): ResponseOf<typeof api.couponGetRecommendCoupons> =>
    catalogue
      .filter((coupon) => isOfferedTo(coupon, call.visitor) && copiesLeft(coupon) > 0)
      .slice(0, 6)
      .map((coupon) => cardRecord(coupon, call)),
  '/Coupon/getList': (_, { user }): ResponseOf<typeof api.couponGetList> => {
    const listOf = (state: ReturnType<typeof couponStateOf>) =>
      couponsOf(user)
        .filter((owned) => couponStateOf(owned) === state)
        .toReversed()
        .map(couponRecord)
    return { not_use_list: listOf('unused'), used_list: listOf('used'), expired_list: listOf('expired') }
  },
  '/Coupon/couponExchangePoint': ({ user_coupon_id }: FieldsOf<typeof api.couponCouponExchangePoint>, { user }) =>
    exchangeCoupon(user, user_coupon_id),
  '/User/sendCoupon': ({ coupon_id = '' }: FieldsOf<typeof api.userSendCoupon>, { user }) => {
    const coupon = findCoupon(coupon_id) ?? refuse(7001, '优惠券已下架')
    if (!isOfferedTo(coupon, user)) throw new Refusal(7002, '仅限新用户领取')
    if (coupon.from && now() < coupon.from) throw new Refusal(7003, '还没到开抢时间')
    if (coupon.until && now() > coupon.until) throw new Refusal(7004, '本场已结束')
    if (copiesTaken(coupon, user) >= coupon.perShopper) throw new Refusal(api.couponRefusals.hasAll, '优惠券领取达上限')
    if (copiesLeft(coupon) <= 0) throw new Refusal(api.couponRefusals.isGone, '优惠券已抢光')
    handOut(coupon, user)
  },
}
