import { expect, test, vi } from 'vitest'
import { userSendCoupon } from '~/api/rewards/coupons'
import type { SearchCouponPopup } from '~/api/search/goods'
import { searchGetUserSearchConfig } from '~/api/search/keyword'
import { layers } from '~/navigation/layers'
import { takeToast } from '~/ui/feedback/testing'
import { hotWords } from '~backend/catalogue/search/hotWords'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { offerCoupon } from './coupon'

// Pictures can only be loaded in a browser.
vi.mock('~/ui/picture/loadPictures', () => ({ loadPictures: async () => {} }))

const [keyword = ''] = hotWords
const results = () => ({ session: { request: { keyword, scene: {} } }, showsResults: true, offeredCoupons: new Set<string>() })

test("a closed coupon doesn't return on the same page for the same keyword", async () => {
  startMockBackEnd()
  await signInAs('13800001112')
  const { popup } = await searchGetUserSearchConfig({ keyword })
  const page = results()
  for (const { on, comes } of [
    { on: page, comes: true },
    { on: page, comes: false },
    { on: results(), comes: true },
  ]) {
    on.session.request = { keyword, scene: {} }
    const offered = offerCoupon(popup as SearchCouponPopup, on)
    if (comes) await vi.waitFor(() => expect(layers.top).toBeDefined())
    else await offered
    expect(Boolean(layers.top)).toBe(comes)
    layers.top?.close()
    await offered
    for (const layer of [...layers.stack]) layers.remove(layer)
  }
})

test("a keyword's coupon is offered while results show, and not after a refusal", async () => {
  startMockBackEnd()
  await signInAs('13800001111')
  const coupon = (await searchGetUserSearchConfig({ keyword })).popup as SearchCouponPopup
  await userSendCoupon({ coupon_id: coupon.coupon_id })
  expect((await searchGetUserSearchConfig({ keyword })).popup).toBeUndefined()

  // The user may be typing another keyword by the time that the coupon's picture is loaded.
  const left = results()
  const late = offerCoupon(coupon, left)
  left.showsResults = false
  await late
  expect(layers.top).toBeUndefined()

  const offered = offerCoupon(coupon, results())
  await vi.waitFor(() => expect(layers.top).toBeDefined())
  layers.top?.close(true)
  await offered
  expect(takeToast()).toBe('优惠券领取达上限')
  await offerCoupon(coupon, results())
  expect(layers.top).toBeUndefined()
})
