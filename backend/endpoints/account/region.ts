import type { regionGetCity, regionGetDistrict } from '../../../src/api/account/region.ts'
import type { Endpoints, FieldsOf } from '../../endpoint.ts'
import { allProvinces, citiesOf, districtsOf } from '../../people/account/regions.ts'

export const region: Endpoints = {
  '/Region/getProvince': allProvinces,
  '/Region/getCity': ({ province_id }: FieldsOf<typeof regionGetCity>) => citiesOf(Number(province_id)),
  '/Region/getDistrict': ({ city_id }: FieldsOf<typeof regionGetDistrict>) => districtsOf(Number(city_id)),
}
