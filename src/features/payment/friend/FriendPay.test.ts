import { expect, test, vi } from 'vitest'
import { addressDisplayLine, userDelAddress, userGetAddress } from '~/api/account/address'
import { orderCancelOrder } from '~/api/orders/operations'
import { orderCreateFriendPayment } from '~/api/payment/friendPayment'
import { takeToast } from '~/ui/feedback/testing'
import type { Shopper } from '~backend/market'
import { payerPay } from '~backend/otherApps/payer'
import { addressesOf } from '~backend/people/account/addresses'
import { ordersOf } from '~backend/people/orders'
import type { Order } from '~backend/people/orders/order'
import { changeResponsesOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { FriendPay } from './FriendPay'
import { withShareCard } from './ShareCard'

const chosenAddress = vi.hoisted(() => vi.fn())
vi.mock('~/features/address/book/openers', () => ({ openAddressChoicePage: chosenAddress }))
vi.mock(import('./ShareCard'))

async function unpaidOrder() {
  const market = startMockBackEnd()
  await signInAs('13800001111')
  const shopper = [...market.shoppers.values()][0] as Shopper
  const order = ordersOf(shopper).all.find(({ stage }) => stage === 'unpaid')
  if (!order) throw new Error('a member has an unpaid order')
  return { order, addresses: addressesOf(shopper).list }
}

const onPaid = vi.fn()

async function opened({ id, sn }: Order, onGone?: () => void) {
  const friendPay = new FriendPay({ order: { id, order_sn: sn }, source: 'orderList' }, onPaid, onGone)
  await waitUntil(() => Boolean(friendPay.info.value))
  return friendPay
}

async function payAsFriend({ id: order_id }: Order) {
  const params = { order_id, pay_type: 'order', friend_payment_message: '' } as const
  const { jump_miniprogram_url } = await orderCreateFriendPayment(params)
  await payerPay({ out_trade_id: jump_miniprogram_url.split('trade=')[1] ?? '' })
}

test("the friend payment page shows the order's own address, not the usual one", async () => {
  const { order, addresses } = await unpaidOrder()
  const elsewhere = addresses[2]
  order.address = elsewhere
  const { address } = await opened(order)
  expect(address && addressDisplayLine(address)).toBe(elsewhere && addressDisplayLine(elsewhere))
})

test('an order keeps its chosen address after that is deleted from the address book', async () => {
  const { order } = await unpaidOrder()
  const friendPay = await opened(order)
  const [, second] = await userGetAddress({})

  chosenAddress.mockResolvedValueOnce(second)
  await friendPay.changeAddress()
  expect([friendPay.address, order.address]).toEqual([second, second])

  await userDelAddress({ address_id: second?.id ?? '' })
  await friendPay.changeAddress()
  expect([friendPay.address, order.address]).toEqual([second, second])
})

test('returning after the friend has paid reports the payment once', async () => {
  const { order } = await unpaidOrder()
  const friendPay = await opened(order)
  await friendPay.checkPayment()
  expect(onPaid).not.toHaveBeenCalled()
  await payAsFriend(order)
  await Promise.all([friendPay.checkPayment(), friendPay.checkPayment()])
  expect(onPaid).toHaveBeenCalledOnce()
})

test("an order cancelled in another window can't be sent to a friend any more", async () => {
  const { order } = await unpaidOrder()
  const onGone = vi.fn()
  const friendPay = await opened(order, onGone)
  await friendPay.onOrdersChanged([order.sn])
  expect(onGone).not.toHaveBeenCalled()
  await orderCancelOrder({ order_sn: order.sn })
  await friendPay.onOrdersChanged([order.sn])
  expect([onGone.mock.calls.length, takeToast()]).toEqual([1, '订单已关闭'])
})

test('a friend is asked only for the amount that the user has seen', async () => {
  const { order } = await unpaidOrder()
  const friendPay = await opened(order)
  changeResponsesOf('/Order/getFriendPaymentInfo', (info) => ({ ...info, pay_amount: '72.73' }))
  await friendPay.send()
  expect([takeToast(), friendPay.info.value?.pay_amount]).toEqual(['代付金额有更新，请确认后再发起', '72.73'])
  expect(withShareCard).not.toHaveBeenCalled()
  await friendPay.send()
  expect(withShareCard).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ amount: '72.73' }), expect.anything())
})

test('the first tap on the button closes the page of an order that was cancelled on another phone', async () => {
  const { order } = await unpaidOrder()
  const onGone = vi.fn()
  const friendPay = await opened(order, onGone)
  await orderCancelOrder({ order_sn: order.sn })
  vi.mocked(withShareCard).mockClear()
  await friendPay.send()
  expect([onGone.mock.calls.length, takeToast()]).toEqual([1, '订单已关闭'])
  expect(withShareCard).not.toHaveBeenCalled()
})

test("a friend's payment changes nothing after the user has left the page", async () => {
  const { order } = await unpaidOrder()
  const friendPay = await opened(order)
  await payAsFriend(order)
  onPaid.mockClear()
  const looking = friendPay.checkPayment()
  friendPay.dispose()
  await looking
  expect(onPaid).not.toHaveBeenCalled()
})
