import { expect, test } from 'vitest'
import { goodsAuctionInfo } from '~/api/lists/goodsListItem'
import { auctionDealOf, dealOf, priceOf, ribbonOf } from './goodsMarks'

test.each([
  ['8.5', 1, '8.5折'],
  ['0', 1, 'SALE'],
  ['0.0', 2, ''],
  ['待定', 1, '待定折'],
  [undefined, undefined, ''],
])('beside a price, a discount of %s with `super_deal` %s shows "%s"', (discount, super_deal, deal) => {
  expect(dealOf({ discount, super_deal })).toBe(deal)
})

test('an auction shows its sale instead of its discount', () => {
  expect(auctionDealOf({ discount: '8.5', super_deal: 1 })).toBe('SALE')
  expect(auctionDealOf({ discount: '8.5' })).toBe('8.5折')
})

test('if no new item is left, the price is that of a used one', () => {
  const used = { old_price_jp: '9,500', old_price_rmb: '458' }
  expect(priceOf({ price_jp: '0', price_rmb: '', ...used })).toEqual({ jpy: '9,500', rmb: '458' })
  expect(priceOf({ price_jp: '18,000', price_rmb: '868', ...used })).toEqual({ jpy: '18,000', rmb: '868' })
  expect(priceOf({ price_jp: '18,000', price_rmb: '0', ...used })).toEqual({ jpy: '18,000', rmb: '0' })
})

test.each([
  [{ is_day_end: true, is_shipping_free: true, is_new_arrival: true }, '本日终了'],
  [{ is_shipping_free: '1', is_new_arrival: true }, '免日本运费'],
  [{ is_new_arrival: true }, '最新上架'],
  [{ is_day_end: false }, undefined],
])('the ribbon of an auction with %o is "%s"', (auction, ribbon) => {
  expect(ribbonOf(goodsAuctionInfo(auction))?.text).toBe(ribbon)
})
