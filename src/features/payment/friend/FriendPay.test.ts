import { when } from 'mobx'
import { expect, test, vi } from 'vitest'
import { userDelAddress, userGetAddress, userSaveAddress } from '~/api/address'
import { userBindMobile } from '~/api/session'
import { openAddressListPage } from '~/features/address/openers'
import type { Shopper } from '~backend/market'
import { ordersOf } from '~backend/people/orders'
import { useStandInBackEnd } from '~backend/testing'
import { FriendPay } from './FriendPay'

vi.mock('~/features/address/openers')
vi.mock('./ShareCard')

test('what a friend pays goes to the address that shows, although it was changed or deleted in the address book', async () => {
  const market = useStandInBackEnd()
  await userBindMobile({ mobile: '13800001111', captcha: '8888' })
  const order = ordersOf([...market.shoppers.values()][0] as Shopper).all.find(({ stage }) => stage === 'unpaid')
  if (!order) throw new Error('a member has an unpaid order')
  const friendPay = new FriendPay({ order: { id: order.id, order_sn: order.sn }, source: 'orderList' })
  await when(() => Boolean(friendPay.info.value))
  const [first, second] = await userGetAddress({})
  const before = order.address

  await friendPay.changeAddress()
  expect([friendPay.address, order.address]).toEqual([first, before])

  vi.mocked(openAddressListPage).mockResolvedValueOnce(second)
  await friendPay.changeAddress()
  expect([friendPay.address, order.address]).toEqual([second, second])

  await userSaveAddress({ ...second, address: '文三路1号' } as NonNullable<typeof second>)
  await friendPay.changeAddress()
  expect([friendPay.address?.address, order.address?.address]).toEqual(['文三路1号', '文三路1号'])

  await userDelAddress({ address_id: second?.id ?? '' })
  await friendPay.changeAddress()
  expect([friendPay.address, order.address]).toEqual([first, first])
})
