import type * as api from '../../../src/api/account/address.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import { addressesOf, saveAddress } from '../../people/account/addresses.ts'
import { recognizeAddress } from '../../people/account/addressText.ts'

export const address: Endpoints = {
  '/User/getAddress': (_, { user }): ResponseOf<typeof api.userGetAddress> => addressesOf(user).list,
  '/User/saveAddress': (fields: FieldsOf<typeof api.saveAddress>, { user }) => saveAddress(user, fields),
  '/User/delAddress': ({ address_id }: FieldsOf<typeof api.userDelAddress>, { user }) => addressesOf(user).remove(address_id),
  '/User/setDefaultAddress': ({ address_id }: FieldsOf<typeof api.userSetDefaultAddress>, { user }) => {
    const addresses = addressesOf(user)
    addresses.setDefault(addresses.findOrRefuse(address_id))
  },
  '/User/parseAddress': ({ text = '' }: FieldsOf<typeof api.userParseAddress>): ResponseOf<typeof api.userParseAddress> => {
    if (!text.trim()) throw new Refusal(1, '请粘贴收货信息')
    if (text.length > 300) throw new Refusal(1, '内容太长，请删减到300字以内')
    return recognizeAddress(text)
  },
}
