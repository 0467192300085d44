import type { userGetAddress, userParseAddress } from '../../../src/api/account/address.ts'
import { type Family, type FieldsOf, Refusal, type Reply } from '../../family.ts'
import { addressesOf, saveAddress } from '../../people/account/addresses.ts'
import { recognizeAddress } from '../../people/account/addressText.ts'

export const address: Family = {
  '/User/getAddress': (_, { user }): Reply<typeof userGetAddress> => addressesOf(user).list,
  '/User/saveAddress': (fields, { user }) => saveAddress(user, fields),
  '/User/delAddress': ({ address_id }, { user }) => addressesOf(user).remove(address_id),
  '/User/setDefaultAddress': ({ address_id }, { user }) => {
    const addresses = addressesOf(user)
    addresses.prefer(addresses.find(address_id))
  },
  '/User/parseAddress': ({ text = '' }: FieldsOf<typeof userParseAddress>): Reply<typeof userParseAddress> => {
    if (!text.trim()) throw new Refusal(1, '请粘贴收货信息')
    if (text.length > 300) throw new Refusal(1, '内容太长，请删减到300字以内')
    return recognizeAddress(text)
  },
}
