import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cardCouponItem } from '~/api/rewards/coupons'
import { couponGroup, firstOpenGroup, grabButton, groupStatus } from './couponGroup'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const group = (from?: string, until?: string) =>
  couponGroup({
    group_start_time: from && `2026-03-01 ${from}:00`,
    group_end_time: until && `2026-03-01 ${until}:00`,
  })
const day = [group('08:00'), group('10:00', '12:00'), group('14:00', '16:00'), group('20:00', '22:00')]

test.each([
  ['09:59', 1, ['unknown', 'willStart', 'willStart', 'willStart']],
  ['12:00', 1, ['unknown', 'ing', 'willStart', 'willStart']],
  ['15:00', 2, ['unknown', 'end', 'ing', 'willStart']],
  ['18:00', 3, ['unknown', 'end', 'end', 'willStart']],
  ['23:00', 0, ['unknown', 'end', 'end', 'end']],
])('at %s, the coupon card begins with group %i', (time, first, statuses) => {
  vi.setSystemTime(new Date(`2026-03-01T${time}:00+08:00`))
  expect(firstOpenGroup(day)).toBe(first)
  expect(day.map((one) => groupStatus(one))).toEqual(statuses)
})

const coupon = (max_receive_count: number, received_count: number, residual_num: number) =>
  cardCouponItem({ max_receive_count, received_count, residual_num })

test.each([
  ['willStart', coupon(1, 0, 5), '即将\n开始', false],
  ['ing', coupon(1, 0, 5), '立即\n领取', false],
  ['ing', coupon(2, 1, 5), '立即\n领取', false],
  ['ing', undefined, '立即\n领取', false],
  ['ing', coupon(3, 1, 0), '已抢光', true],
  ['ing', coupon(1, 1, 0), '已领取', true],
  ['end', coupon(2, 1, 5), '已领取', true],
  ['end', coupon(1, 0, 5), '已结束', true],
  ['unknown', undefined, '已结束', true],
] as const)('in a group that is "%s", the coupon %o has the button %j', (status, coupon, text, isPast) => {
  expect(grabButton(status, coupon)).toEqual({ text, isPast })
})
