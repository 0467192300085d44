import type { Family } from '../../family.ts'
import { allProvinces, citiesOf, districtsOf } from '../../people/account/regions.ts'

export const region: Family = {
  '/Region/getProvince': allProvinces,
  '/Region/getCity': ({ province_id }) => citiesOf(Number(province_id)),
  '/Region/getDistrict': ({ city_id }) => districtsOf(Number(city_id)),
}
