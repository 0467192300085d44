import { areaList } from '@vant/area-data'
import type { Family } from '../family.ts'

/** The regions whose code begins with so many digits of their parent's. */
function regionsIn(all: Record<string, string>, parent: number, digits: number) {
  const beginning = String(parent).slice(0, digits)
  return Object.entries(all)
    .filter(([code]) => code.startsWith(beginning))
    .map(([code, name]) => ({ region_id: Number(code), parent_id: parent, region_name: name }))
}

export const region: Family = {
  '/Region/getProvince': () => regionsIn(areaList.province_list, 0, 0),
  '/Region/getCity': ({ province_id }) => regionsIn(areaList.city_list, Number(province_id), 2),
  '/Region/getDistrict': ({ city_id }) => regionsIn(areaList.county_list, Number(city_id), 4),
}
