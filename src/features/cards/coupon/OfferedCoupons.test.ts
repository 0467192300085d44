import { expect, test } from 'vitest'
import { startMockBackEnd } from '~backend/testing'
import { OfferedCoupons } from './OfferedCoupons'

const chosen = { coupon_ids: '1003\n\n1002', need_recommend_conf: 0, coupon_sort: '', recommend_position: '' }
const idsOf = ({ list }: OfferedCoupons) => list.map(({ coupon_id }) => coupon_id)

test('a card offers the configured or recommended coupons, and keeps them after a failure', async () => {
  const market = startMockBackEnd()
  const offered = new OfferedCoupons('card')
  await offered.load(chosen)
  expect(idsOf(offered)).toEqual(['1003', '1002'])

  await offered.load({ ...chosen, need_recommend_conf: 1 })
  expect(idsOf(offered)).toContain('1001')
  expect(idsOf(offered)).not.toContain('1005')

  const recommended = idsOf(offered)
  market.faults = [{ path: '/Coupon/getListByIds', kind: 'error' }]
  await offered.load(chosen)
  expect(offered).toMatchObject({ hasFailed: true, isLoading: false })
  expect(idsOf(offered)).toEqual(recommended)
})

test('a coupon card is empty only after the back end has confirmed it', async () => {
  const market = startMockBackEnd()
  const offered = new OfferedCoupons('card')
  const gone = { ...chosen, coupon_ids: 'gone' }
  market.faults = [{ path: '/Coupon/getListByIds', kind: 'drop', times: 1 }]
  await offered.load(gone)
  expect(offered.isEmpty).toBe(false)
  await offered.load(gone)
  expect(offered.isEmpty).toBe(true)
})

test('a coupon card that was empty reserves no space at the next visit', async () => {
  startMockBackEnd()
  await new OfferedCoupons('card').load({ ...chosen, coupon_ids: 'gone' })
  expect(new OfferedCoupons('another').isEmpty).toBe(false)
  const offered = new OfferedCoupons('card')
  const loading = offered.load(chosen)
  expect(offered.isEmpty).toBe(true)
  await loading
  expect(offered.isEmpty).toBe(false)
  expect(new OfferedCoupons('card').isEmpty).toBe(false)
})
