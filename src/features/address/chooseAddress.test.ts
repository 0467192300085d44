import { beforeEach, expect, test, vi } from 'vitest'
import { shippingAddress, userDelAddress, userGetAddress, userSaveAddress } from '~/api/account/address'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { openAddressChoicePage } from './book/openers'
import { chooseOtherAddress } from './chooseAddress'

vi.mock(import('./book/openers'))

let market: Market
beforeEach(async () => {
  vi.resetAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
})

test('leaving the address list keeps the address, with the changes made there', async () => {
  const [first, second] = await userGetAddress({})
  if (!first || !second) throw new Error('a member has several addresses')
  expect(await chooseOtherAddress(second)).toBe(second)
  await userSaveAddress({ ...second, address: '文三路1号' })
  expect(await chooseOtherAddress(second)).toEqual({ ...second, address: '文三路1号' })
  await userDelAddress({ address_id: second.id })
  expect(await chooseOtherAddress(second)).toEqual(first)

  market.faults = [{ path: '/User/getAddress', kind: 'drop' }]
  expect(await chooseOtherAddress(first)).toEqual(first)
  vi.mocked(openAddressChoicePage).mockResolvedValue(second)
  expect(await chooseOtherAddress(first)).toEqual(second)
})

test('leaving the address list chooses an address just added as the first', async () => {
  await signInAs('13800001110')
  expect(await chooseOtherAddress()).toBeUndefined()
  const address = { ...shippingAddress({}), consignee: '李白', mobile: '13800001111', address: '文三路1号' }
  await userSaveAddress({ ...address, province: 330000, city: 330100, district: 330106 })
  expect(await chooseOtherAddress()).toMatchObject({ consignee: '李白' })
})
