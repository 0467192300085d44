import type { ShippingAddress } from '../../../src/api/account/address.ts'
import type * as api from '../../../src/api/account/declaringAddress.ts'
import type { FieldsOf } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { addressesOf, saveAddress } from './addresses.ts'
import { identitiesOf, parseIdentity } from './identities.ts'

/** The recipients' ID numbers, by the ids of their addresses. */
const numbersOf = memoized((_: Shopper) => new Map<string, string>())

const numberAt = (shopper: Shopper, { id, consignee }: ShippingAddress) =>
  numbersOf(shopper).get(id) ?? identitiesOf(shopper).list.find(({ idcard_name }) => idcard_name === consignee)?.idcard_num ?? ''

export const declaringAddressesOf = (shopper: Shopper) =>
  addressesOf(shopper).list.map((address) => ({ ...address, idcard_num: numberAt(shopper, address) }))

export function saveDeclaringAddress(shopper: Shopper, fields: FieldsOf<typeof api.saveDeclaringAddress>) {
  const { idcard_name, idcard_num } = parseIdentity(fields)
  const id = saveAddress(shopper, { ...fields, consignee: idcard_name })
  numbersOf(shopper).set(id, idcard_num)
  return id
}
