import { computed } from 'mobx'
import { parseTime } from '~/api/client/chinaTime'
import { jsonToString, listOf, orEmpty, orNone, type RecordOf, record } from '~/api/client/read'
import { type CardCouponItem, cardCouponItem } from '~/api/rewards/coupons'
import { now, tickingNow } from '~/device/clock'
import { itemRecord, ratio } from '../parts/readers'
import { couponState } from './cardCoupons'

const couponGroupEntry = itemRecord({
  coupon_id: jsonToString,
  coupon_img: jsonToString,
  coupon_img_scale: ratio,
  coupon_model: orNone(cardCouponItem),
})
export type CouponGroupEntry = RecordOf<typeof couponGroupEntry>

export const couponGroup = record({
  group_start_time: jsonToString,
  group_end_time: jsonToString,
  coupon_group: orEmpty(listOf(couponGroupEntry)),
})
export type CouponGroup = RecordOf<typeof couponGroup>

export type GrabCouponGroupStatus = 'willStart' | 'ing' | 'end' | 'unknown'

export function groupStatus({ group_start_time, group_end_time }: CouponGroup, time = now()): GrabCouponGroupStatus {
  const start = parseTime(group_start_time)
  const end = parseTime(group_end_time)
  if (!start || !end) return 'unknown'
  return time < start ? 'willStart' : time > end ? 'end' : 'ing'
}

export const currentStatus = (group: CouponGroup) => computed(() => groupStatus(group, tickingNow())).get()

/** The place of the group that shows first: the one that is open, or else the next. */
export const firstOpenGroup = (groups: CouponGroup[]) =>
  Math.max(
    0,
    groups.findIndex((group) => ['ing', 'willStart'].includes(groupStatus(group))),
  )

export function grabButton(status: GrabCouponGroupStatus, coupon?: CardCouponItem): { text: string; isPast: boolean } {
  if (status === 'willStart') return { text: '即将\n开始', isPast: false }
  if (status !== 'ing') return { text: coupon?.received_count ? '已领取' : '已结束', isPast: true }
  const state = couponState(coupon)
  if (state === 'claimable') return { text: '立即\n领取', isPast: false }
  return { text: state === 'soldOut' ? '已抢光' : '已领取', isPast: true }
}
