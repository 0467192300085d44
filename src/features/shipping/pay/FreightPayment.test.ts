import { beforeEach, expect, test, vi } from 'vitest'
import { userLogout } from '~/api/account/session'
import { valueAddServiceApplyOutgoingImage } from '~/api/aftersales/services'
import type { OrderListItem } from '~/api/orders/listItem'
import { orderGetListV1, orderUndoCombineOrder } from '~/api/orders/operations'
import { orderCreateFriendPayment, orderGetFriendPaymentInfo } from '~/api/payment/friendPayment'
import { expressExpressCheck, payPayExpress } from '~/api/shipping/freight'
import { preferences } from '~/device/preferences'
import { type CouponChoice, showCouponPickerSheet } from '~/features/coupons/openers'
import { openFriendPayPage } from '~/features/payment/openers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { toYuan } from '~backend/catalogue/prices/money'
import type { Market, Shopper } from '~backend/market'
import { payerPay } from '~backend/otherApps/payer'
import { inPayer } from '~backend/otherApps/testing'
import { balanceOf } from '~backend/people/balance'
import { ordersOf } from '~backend/people/orders'
import { usableCoupons } from '~backend/people/rewards/coupons'
import { pointsOf } from '~backend/people/rewards/points'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { FreightPayment } from './FreightPayment'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/payment/openers'))
vi.mock(import('~/features/coupons/openers'))

const phone = '13800001115'
let market: Market
let order_sn: string
let payment: FreightPayment

async function open(isMerged = false) {
  const { list } = await orderGetListV1({ order_status: '30', page: 1 })
  const fits = (card: OrderListItem) => card.can_choose_express && card.can_undo_combine === isMerged
  order_sn = list.find(fits)?.order_sn ?? ''
  // Makes the freight high enough for any coupon, and higher than the balance.
  ordersOf(shopper()).findOrRefuse(order_sn).grams = 5000
  balanceOf(shopper()).add(1000 - balanceOf(shopper()).total, '')
  const options = { order_sn, type: 'JP_EMS', use_insure: false, use_climbing: false }
  const info = await expressExpressCheck({ ...options, isDeclared: false, pay_id: '', use_balance_deduct: false })
  payment = new FreightPayment({ options, info })
}

beforeEach(async () => {
  preferences.clear()
  market = startMockBackEnd()
  await signInAs(phone)
  await open()
})

const shopper = () => market.shoppers.get(phone) as Shopper
const yenOf = (title: string) =>
  Number(payment.bill?.charge_details.find((row) => row.title === title)?.text?.value.replace(/\D/g, '') ?? 0)
const due = () => Number(payment.bill?.zh_shipping_fee_jp)
const payInApp = () => inPayer('done').mockClear()
const choose = (type: string) => {
  const method = payment.pricing.value?.pay_type_list.find(({ pay_type }) => pay_type === type)
  return method && payment.chooseMethod(method)
}

test('points and balance are only spent once the freight is paid', async () => {
  await payment.chooseBalance(true)
  const [points, balance] = [yenOf('积分抵扣'), yenOf('余额抵扣')]
  expect([points > 0, balance > 0, due() + balance + points + yenOf('优惠券抵扣')]).toEqual([true, true, yenOf('费用合计')])
  const totalsBefore = [pointsOf(shopper()).total, balanceOf(shopper()).total] as const
  payInApp()
  expect(await payment.pay()).toBe(true)
  expect([pointsOf(shopper()).total, balanceOf(shopper()).total]).toEqual([totalsBefore[0] - points, totalsBefore[1] - balance])
})

test('a coupon that excludes points turns them off, and the other way round', async () => {
  const pick = async (title: string) => {
    vi.mocked(showCouponPickerSheet).mockImplementationOnce(async ({ readOffer, onChoose }: CouponChoice) => {
      await onChoose(readOffer()?.available_coupon_list.find((coupon) => coupon.title === title))
    })
    await payment.chooseCoupon()
    return [yenOf('优惠券抵扣'), yenOf('积分抵扣')]
  }
  expect([yenOf('优惠券抵扣'), yenOf('积分抵扣')]).toEqual([500, 500])
  expect(await pick('EMS立减')).toEqual([700, 0])
  await payment.choosePoints(true)
  expect([yenOf('优惠券抵扣'), yenOf('积分抵扣')]).toEqual([0, 500])
  expect(await pick('国际运费')).toEqual([500, 500])
  expect(await pick('')).toEqual([0, 500])
})

test('a removed coupon stays removed if points change before the bill loads', async () => {
  vi.mocked(showCouponPickerSheet).mockImplementationOnce(async ({ onChoose }: CouponChoice) => void onChoose())
  await payment.chooseCoupon()
  await payment.choosePoints(false)
  expect([yenOf('优惠券抵扣'), yenOf('积分抵扣')]).toEqual([0, 0])
})

test('a changed freight is shown again before the payment', async () => {
  const visit = payInApp()
  const sumBefore = due()
  ordersOf(shopper()).findOrRefuse(order_sn).grams += 1000
  expect(await payment.pay()).toBe(false)
  expect([takeToast(), visit.mock.calls.length]).toEqual(['运费有更新，请确认后再支付', 0])
  await waitUntil(() => payment.canPay)
  expect(due()).toBeGreaterThan(sumBefore)
  expect(await payment.pay()).toBe(true)
})

test.each(['wechat', 'friend'])('a payment by %s is refused if another window has changed the freight', async (payer) => {
  await choose(payer)
  const askedLate = async (pay: () => unknown) => {
    await valueAddServiceApplyOutgoingImage({ order_sn })
    await expect(pay()).rejects.toThrow('运费有更新')
  }
  inPayer(async (pay) => {
    await askedLate(pay)
    return 'cancelled'
  })
  vi.mocked(openFriendPayPage).mockImplementation(async ({ order: { id: order_id } }) => {
    const { jump_miniprogram_url } = await orderCreateFriendPayment({ order_id, pay_type: 'express', friend_payment_message: '' })
    const out_trade_id = new URLSearchParams(jump_miniprogram_url.split('?')[1]).get('trade') ?? ''
    await askedLate(() => payerPay({ out_trade_id }))
  })
  expect(await payment.pay()).toBe(false)
  expect(ordersOf(shopper()).findOrRefuse(order_sn).stage).toBe('stored')
  expect.assertions(3)
})

test("a payment made and refunded in another window isn't reported as paid", async () => {
  await open(true)
  inPayer(async () => {
    const means = { pay_id: '1', use_balance_deduct: false }
    const payment = await payPayExpress({ order_sn, type: 'JP_EMS', use_insure: false, use_climbing: false, ...means })
    await payerPay({ out_trade_id: payment?.out_trade_id ?? '' })
    await orderUndoCombineOrder({ order_sn })
    return 'cancelled'
  })
  takeToast()
  expect([await payment.pay(), takeToast()]).toEqual([false, undefined])
})

test("the balance doesn't cover a coupon that was used in another window", async () => {
  balanceOf(shopper()).add(20_000, '余额充值')
  await payment.chooseBalance(true)
  const deduction = yenOf('余额抵扣')
  for (const coupon of usableCoupons(shopper())) coupon.usedFor = 'x'
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(true)
  expect([await payment.pay(), takeToast()]).toEqual([false, '运费有更新，请确认后再支付'])
  await waitUntil(() => payment.canPay)
  expect(yenOf('余额抵扣')).toBe(deduction + 500)
})

test.each([true, false])("paying only from the balance needs the user's consent: %s", async (agrees) => {
  balanceOf(shopper()).add(20_000, '余额充值')
  await payment.chooseBalance(true)
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(agrees)
  expect([due(), await payment.pay()]).toEqual([0, agrees])
})

test("a payment by a friend doesn't use the user's balance", async () => {
  await payment.chooseBalance(true)
  const withBalance = due()
  await choose('friend')
  expect([payment.isForFriend, yenOf('余额抵扣'), due() > withBalance]).toEqual([true, 0, true])
  const sum = toYuan(due()).toFixed(2)
  vi.mocked(openFriendPayPage).mockImplementationOnce(async ({ order: { id: order_id } }) => {
    const params = { order_id, pay_type: 'express' } as const
    expect((await orderGetFriendPaymentInfo(params)).pay_amount).toBe(sum)
    const { jump_miniprogram_url } = await orderCreateFriendPayment({ ...params, friend_payment_message: '' })
    await payerPay({ out_trade_id: new URLSearchParams(jump_miniprogram_url.split('?')[1]).get('trade') ?? '' })
  })
  expect(await payment.pay()).toBe(true)
})

test('a friend can pay the freight after the user has signed out', async () => {
  const order = ordersOf(shopper()).findOrRefuse(order_sn)
  const params = { order_id: order.id, pay_type: 'express', friend_payment_message: '' } as const
  const { jump_miniprogram_url } = await orderCreateFriendPayment(params)
  await userLogout({})
  await payerPay({ out_trade_id: new URLSearchParams(jump_miniprogram_url.split('?')[1]).get('trade') ?? '' })
  expect(order.stage).toBe('packing')
})
