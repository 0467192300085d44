import { post } from '../road/changes'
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
} from '../road/read'
import { get, given, type NoParams, nothing, postQuietly } from '../road/request'

/** Where something is sent to. `shippingAddress({})` is a new one, to be filled in. */
export const shippingAddress = record({
  /** Empty until it is saved. */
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
  /** 1 is the one that is offered first. Any other above 0 is called so, too, and can still become it. */
  is_default: jsonToInt,
  country_name: jsonToString,
  province_name: jsonToString,
  city_name: jsonToString,
  district_name: jsonToString,
})
export type ShippingAddress = RecordOf<typeof shippingAddress>

/** Cities that are provinces themselves are named once. */
export const regionText = (province: string, city: string, district: string) =>
  `${province}${city === province ? '' : city}${district}`
export const addressRegionText = ({ province_name, city_name, district_name }: ShippingAddress) =>
  regionText(province_name, city_name, district_name)
/** The whole place in one line. */
export const addressDisplayLine = (address: ShippingAddress) => `${addressRegionText(address)}${address.address}`

/** Where an order goes. It names its region. */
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

export const addressOfOrder = ({
  country,
  province,
  city,
  district,
  ...written
}: RecordOf<typeof orderAddress>): ShippingAddress =>
  shippingAddress({ ...written, country_name: country, province_name: province, city_name: city, district_name: district })

/** An address of the user's as an order holds it. */
export const toOrderAddressSummary = ({ country_name, province_name, city_name, district_name, ...written }: ShippingAddress) =>
  orderAddress({ ...written, country: country_name, province: province_name, city: city_name, district: district_name })

/** The one that is offered first. */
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
export const userDelAddress = post<{ address_id: string }, void>('/User/delAddress', nothing, 'address')
export const userSetDefaultAddress = post<{ address_id: string }, void>('/User/setDefaultAddress', nothing, 'address')
/** Finds name, phone and place in a pasted text. */
export const userParseAddress = postQuietly<{ text: string }, AddressRecognition | undefined>(
  '/User/parseAddress',
  orNone(addressRecognition),
)

/** An address as it is saved. Its region goes by codes. */
export type WrittenAddress = Pick<ShippingAddress, 'consignee' | 'mobile' | 'address' | 'is_default'> &
  Partial<Pick<ShippingAddress, 'id' | 'province' | 'city' | 'district'>>
const saveAddress = post<WrittenAddress, string>('/User/saveAddress', jsonToString, 'address')
/** Adds the address, or changes the one with its id. Answers the id, which is empty when nothing was saved. */
export const userSaveAddress = ({ id, consignee, mobile, address, is_default, province, city, district }: ShippingAddress) =>
  saveAddress({
    ...(id && { id }),
    consignee,
    mobile,
    address,
    is_default,
    ...given({ province, city, district }),
  })

export type { saveAddress }
