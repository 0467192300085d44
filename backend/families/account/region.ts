import type { regionGetCity, regionGetDistrict } from '../../../src/api/account/region.ts'
import type { Family, FieldsOf } from '../../family.ts'
import { allProvinces, citiesOf, districtsOf } from '../../people/account/regions.ts'

export const region: Family = {
  '/Region/getProvince': allProvinces,
  '/Region/getCity': ({ province_id }: FieldsOf<typeof regionGetCity>) => citiesOf(Number(province_id)),
  '/Region/getDistrict': ({ city_id }: FieldsOf<typeof regionGetDistrict>) => districtsOf(Number(city_id)),
}
