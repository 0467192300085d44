import type * as api from '../../../src/api/account/address.ts'
import { type FieldsOf, Refusal } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { newId } from '../newId.ts'
import { isNewcomer } from '../standing.ts'
import { Choices } from './Choices.ts'
import { realNameOf } from './identities.ts'
import { readPhone } from './phones.ts'
import { placeOf } from './regions.ts'

const places = [
  { district: 310106, address: '映月路168弄5号楼1202室' },
  { district: 310115, address: '听松路500号青禾大厦18层前台' },
  { district: 330106, address: '桂雨路259号3幢2单元501室' },
]

function newAddress(fields: Omit<api.ShippingAddress, 'id' | 'country' | 'country_name'>, id = newId()) {
  return { id, country: 1, country_name: '中国', ...fields }
}

export const addressesOf = memoized((shopper: Shopper) => {
  const written = { consignee: realNameOf(shopper), mobile: shopper.phone }
  const addresses = (isNewcomer(shopper) ? [] : places).flatMap(({ district, address }, index) => {
    const place = placeOf(district)
    return place ? newAddress({ ...written, ...place, address, is_default: Number(!index) }) : []
  })
  return new Choices<api.ShippingAddress>(addresses, '地址不存在，请刷新后重试')
})

export const addressOnOrder = ({ id, consignee, mobile, address, ...region }: api.ShippingAddress) => ({
  id,
  consignee,
  mobile,
  country: region.country_name,
  province: region.province_name,
  city: region.city_name,
  district: region.district_name,
  address,
})

export function saveAddress(shopper: Shopper, fields: FieldsOf<typeof api.saveAddress>) {
  const addresses = addressesOf(shopper)
  const oldAddress = fields.id ? addresses.findOrRefuse(fields.id) : undefined
  const address = newAddress({ ...parseAddress(fields), is_default: Number(fields.is_default === '1') }, oldAddress?.id)
  addresses.save(address)
  return address.id
}

function parseAddress({ consignee = '', mobile = '', address = '', ...region }: FieldsOf<typeof api.saveAddress>) {
  const written = {
    consignee: consignee.trim(),
    mobile: readPhone(mobile) ?? '',
    address: address.trim(),
  }
  if (!written.consignee) throw new Refusal(1, '请填写收货人')
  if (!region.province || !region.city || !region.district) throw new Refusal(1, '请选择地区')
  const place = placeOf(Number(region.district))
  const isWhole = String(place?.province) === region.province && String(place?.city) === region.city
  if (!place || !isWhole) throw new Refusal(1, '地区有误，请重新选择')
  if (!mobile.trim()) throw new Refusal(1, '请输入手机号')
  if (!written.mobile) throw new Refusal(1, '请输入正确的手机号')
  if (!written.address) throw new Refusal(1, '请填写详细地址')
  return { ...written, ...place }
}
