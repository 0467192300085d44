import { jsonToInt, jsonToString, listOf, nonEmpty, type Reader, record, requiredList } from '../client/read'
import { get, type NoParams } from '../client/request'

export interface RegionItem {
  id: number
  name: string
}

const readRegions = requiredList(listOf(record({ region_id: jsonToInt, region_name: jsonToString })))
const regions: Reader<RegionItem[]> = (json) =>
  readRegions(json).map(({ region_id, region_name }) => ({ id: region_id, name: region_name }))

export const regionGetProvince = get<NoParams, RegionItem[]>('/Region/getProvince', nonEmpty(regions))
export const regionGetCity = get<{ province_id: number }, RegionItem[]>('/Region/getCity', regions)
export const regionGetDistrict = get<{ city_id: number }, RegionItem[]>('/Region/getDistrict', regions)
