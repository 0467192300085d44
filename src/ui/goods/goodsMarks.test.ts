import { expect, test } from 'vitest'
import { goodsAuctionInfo } from '~/api/lists/goodsListItem'
import { dealOf, ribbonOf } from './goodsMarks'

test.each([
  ['8.5', 1, '8.5折'],
  ['0', 1, 'SALE'],
  ['0', 2, ''],
  ['待定', 0, ''],
  [undefined, undefined, ''],
])('a discount of %s and super deal %s', (discount, super_deal, deal) => {
  expect(dealOf({ discount, super_deal })).toBe(deal)
})

test.each([
  [{ is_day_end: true, is_shipping_free: true, is_new_arrival: true }, '本日终了'],
  [{ is_shipping_free: '1', is_new_arrival: true }, '免日本运费'],
  [{ is_new_arrival: true }, '最新上架'],
  [{ is_day_end: false }, undefined],
])('an auction with %o', (auction, ribbon) => {
  expect(ribbonOf(goodsAuctionInfo(auction))?.text).toBe(ribbon)
})
