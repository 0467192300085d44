import { when } from 'mobx'
import { beforeEach, expect, test } from 'vitest'
import { addressDisplayLine } from '~/api/address'
import { preferences } from '~/device/preferences'
import { signIn } from '~/features/signin/signIn'
import type { Shopper } from '~backend/market'
import { addressesOf } from '~backend/people/addresses'
import { ordersOf } from '~backend/people/orders'
import { useStandInBackEnd } from '~backend/testing'
import { FriendPay } from './FriendPay'

let shopper: Shopper

beforeEach(async () => {
  preferences.clear()
  const market = useStandInBackEnd()
  await signIn('13800001111', '8888')
  shopper = market.shoppers.get('13800001111') as Shopper
})

test('shows where the order goes, not where most orders go', async () => {
  const order = ordersOf(shopper).all.find(({ stage }) => stage === 'unpaid')
  const elsewhere = addressesOf(shopper).list[2]
  if (!order || !elsewhere) throw new Error('nothing to pay')
  order.address = elsewhere
  const friendPay = new FriendPay({ order: { order_sn: order.sn, id: order.id }, source: 'orderList' })
  await when(() => Boolean(friendPay.info.value))
  expect(friendPay.address && addressDisplayLine(friendPay.address)).toBe(addressDisplayLine(elsewhere))
})
