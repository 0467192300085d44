import { post } from '../client/changes'
import {
  jsonToBool,
  jsonToDoubleOrNone,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  orNone,
  type RecordOf,
  record,
  requiredList,
  withDefault,
} from '../client/read'
import { get, type NoParams, noContent, omitUndefined, postQuietly } from '../client/request'

/** `shippingAddress({})` makes an empty one to be filled in. */
export const shippingAddress = record({
  /** Empty until the address is saved. */
  id: jsonToString,
  consignee: jsonToString,
  mobile: jsonToString,
  country: jsonToIntOrNone,
  /** The codes of the region, which are chosen together. */
  province: jsonToIntOrNone,
  city: jsonToIntOrNone,
  district: jsonToIntOrNone,
  /** Street, building and room. */
  address: jsonToString,
  /** 1: the default address. A higher number is shown as the default, too, but the user can still make it the default. */
  is_default: jsonToInt,
  country_name: jsonToString,
  province_name: jsonToString,
  city_name: jsonToString,
  district_name: jsonToString,
})
export type ShippingAddress = RecordOf<typeof shippingAddress>

/** Beijing and other cities that are provinces themselves are named once, not twice. */
export const regionText = (province: string, city: string, district: string) =>
  `${province}${city === province ? '' : city}${district}`
export const addressRegionText = ({ province_name, city_name, district_name }: ShippingAddress) =>
  regionText(province_name, city_name, district_name)
export const addressDisplayLine = (address: ShippingAddress) => `${addressRegionText(address)}${address.address}`

export const orderAddress = record({
  id: jsonToString,
  consignee: jsonToString,
  mobile: jsonToString,
  country: jsonToString,
  province: jsonToString,
  city: jsonToString,
  district: jsonToString,
  address: jsonToString,
})

export const addressOfOrder = ({ country, province, city, district, ...rest }: RecordOf<typeof orderAddress>): ShippingAddress =>
  shippingAddress({ ...rest, country_name: country, province_name: province, city_name: city, district_name: district })

export const toOrderAddressSummary = ({ country_name, province_name, city_name, district_name, ...rest }: ShippingAddress) =>
  orderAddress({ ...rest, country: country_name, province: province_name, city: city_name, district: district_name })

export const usualAddress = (addresses: ShippingAddress[]) => addresses.find(({ is_default }) => is_default === 1) ?? addresses[0]

const addressRecognition = record({
  is_recognized: jsonToBool,
  /** From 0 to 1. */
  confidence: withDefault(jsonToDoubleOrNone, 1),
  consignee: jsonToString,
  mobile: jsonToString,
  province: jsonToIntOrNone,
  city: jsonToIntOrNone,
  district: jsonToIntOrNone,
  province_name: jsonToString,
  city_name: jsonToString,
  district_name: jsonToString,
  address: jsonToString,
})
export type AddressRecognition = RecordOf<typeof addressRecognition>

export const userGetAddress = get<NoParams, ShippingAddress[]>('/User/getAddress', requiredList(listOf(shippingAddress)))
export const userDelAddress = post<{ address_id: string }, void>('/User/delAddress', noContent, 'address')
export const userSetDefaultAddress = post<{ address_id: string }, void>('/User/setDefaultAddress', noContent, 'address')
export const userParseAddress = postQuietly<{ text: string }, AddressRecognition | undefined>(
  '/User/parseAddress',
  orNone(addressRecognition),
)

export type WrittenAddress = Pick<ShippingAddress, 'consignee' | 'mobile' | 'address' | 'is_default'> &
  Partial<Pick<ShippingAddress, 'id' | 'province' | 'city' | 'district'>>
const saveAddress = post<WrittenAddress, string>('/User/saveAddress', jsonToString, 'address')
/** Returns the id, which is empty when nothing was saved. */
export const userSaveAddress = ({ id, consignee, mobile, address, is_default, province, city, district }: ShippingAddress) =>
  saveAddress({
    ...(id && { id }),
    consignee,
    mobile,
    address,
    is_default,
    ...omitUndefined({ province, city, district }),
  })

export type { saveAddress }
