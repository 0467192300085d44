import { expect, test } from 'vitest'
import { personalCenterInfo } from './account'

test('missing or unreadable data about the user become 0 or empty', () => {
  const { user_info, order_stat, auction_info, config_page_ids, user_vip_info, coupon_info } = personalCenterInfo({
    user_info: { nickname: null, invite_info: [] },
    order_stat: { 0: 1, 10: '3', 30: 2.9, 50: 'many' },
    auction_info: {},
    config_page_ids: 'none',
    coupon_info: { coupon_count: 4 },
  })
  expect(user_info).toMatchObject({ nickname: '', avatar: '', is_auth: false, invite_info: { can_bind_inviter: false } })
  expect(order_stat).toEqual({ 10: 3, 30: 2, 50: 0, 60: 0 })
  expect(Object.values(auction_info)).toEqual([0, 0, 0, 0])
  expect(config_page_ids.advertise_page_id).toBe('')
  expect([user_vip_info.level, coupon_info.coupon_count]).toEqual([0, 4])
})
