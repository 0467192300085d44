import { changesOrder, post } from '../client/changes'
import { isSet, jsonToString, listOf, orNone, type Reader, type RecordOf, record, requiredOrEmpty } from '../client/read'
import { omitUndefined, postQuietly } from '../client/request'
import { orderAddress, shippingAddress, type WrittenAddress } from './address'

const declaration = record({
  /** Whether the order is declared with this address. */
  is_match: isSet,
  idcard_num: jsonToString,
})

export type DeclaringAddress = RecordOf<typeof shippingAddress> & RecordOf<typeof declaration>
const declaringAddress: Reader<DeclaringAddress> = (json) => ({ ...shippingAddress(json), ...declaration(json) })

export const declaringAddresses = record({
  declare_info: orNone(record({ tips_msg: jsonToString })),
  order_address: orNone(orderAddress),
  user_address: listOf(declaringAddress),
})
export type DeclaringAddresses = RecordOf<typeof declaringAddresses>

export type DeclarationParams = {
  order_sn: string
  express_type: string
}

/** Refusal: the parcel is being packed, so its address can't change any more. */
export const addressIsFixed = 4703

export const orderGetOrderAddressList = postQuietly<DeclarationParams, DeclaringAddresses>(
  '/Order/getOrderAddressList',
  requiredOrEmpty(declaringAddresses),
)
export const orderChooseDeclaringAddress = changesOrder<DeclarationParams & { user_address_id: string }>(
  '/Order/chooseDeclaringAddress',
)

type WrittenDeclaration = DeclarationParams & Omit<WrittenAddress, 'consignee'> & { idcard_name: string; idcard_num: string }
const saveDeclaringAddress = post<WrittenDeclaration, string>('/Order/saveDeclaringAddress', jsonToString, 'address')
/** Returns the id, which is empty when nothing was saved. */
export const orderSaveDeclaringAddress = (params: DeclarationParams, entry: DeclaringAddress) => {
  const { id, consignee: idcard_name, idcard_num, mobile, address, is_default, province, city, district } = entry
  return saveDeclaringAddress({
    ...params,
    ...(id && { id }),
    idcard_name,
    idcard_num,
    mobile,
    address,
    is_default,
    ...omitUndefined({ province, city, district }),
  })
}

export type { saveDeclaringAddress }
