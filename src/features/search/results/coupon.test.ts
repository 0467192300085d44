import { expect, test, vi } from 'vitest'
import { userSendCoupon } from '~/api/rewards/coupons'
import type { SearchCouponPopup } from '~/api/search/goods'
import { searchGetUserSearchConfig } from '~/api/search/keyword'
import { layers } from '~/navigation/layers'
import { feedback } from '~/ui/feedback/feedback'
import { hotWords } from '~backend/catalogue/search/hotWords'
import { signInAs, useStandInBackEnd } from '~backend/testing'
import { offerCoupon } from './coupon'

// Pictures need a browser.
vi.mock('~/ui/picture/loadPictures', () => ({ loadPictures: async () => {} }))

test('the coupon of a keyword is offered to who can take it, and no more once it was refused', async () => {
  useStandInBackEnd()
  await signInAs('13800001111')
  const [keyword = ''] = hotWords
  const coupon = (await searchGetUserSearchConfig({ keyword })).popup as SearchCouponPopup
  await userSendCoupon({ coupon_id: coupon.coupon_id })
  expect((await searchGetUserSearchConfig({ keyword })).popup).toBeUndefined()

  const results = () => ({ session: { search: { keyword, scene: {} } }, showsResults: true })
  // By the time its picture is there, the user may be writing another word.
  const left = results()
  const late = offerCoupon(coupon, left)
  left.showsResults = false
  await late
  expect(layers.top).toBeUndefined()

  const offered = offerCoupon(coupon, results())
  await vi.waitFor(() => expect(layers.top).toBeDefined())
  layers.top?.close(true)
  await offered
  expect(feedback.toast?.text).toBe('优惠券领取达上限')
  await offerCoupon(coupon, results())
  expect(layers.top).toBeUndefined()
})
