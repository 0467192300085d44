import { areaList } from '@vant/area-data'

const { province_list: provinces, city_list: cities, county_list: districts } = areaList

/** Codes have two digits each for the province, the city and the district. */
function regionsIn(all: Record<string, string>, parent: number, digits: number) {
  const beginning = String(parent).slice(0, digits)
  return Object.entries(all)
    .filter(([code]) => code.startsWith(beginning))
    .map(([code, name]) => ({ region_id: Number(code), region_name: name }))
}

export const allProvinces = () => regionsIn(provinces, 0, 0)
export const citiesOf = (province: number) => regionsIn(cities, province, 2)
export const districtsOf = (city: number) => regionsIn(districts, city, 4)

export function cityOf(city: number) {
  const province = city - (city % 10_000)
  const [province_name, city_name] = [provinces[province], cities[city]]
  return province_name && city_name ? { province, city, province_name, city_name } : undefined
}

export function placeOf(district: number) {
  const outer = cityOf(district - (district % 100))
  const district_name = districts[district]
  return outer && district_name ? { ...outer, district, district_name } : undefined
}

export const allRegions = Object.entries({ ...provinces, ...cities, ...districts }).map(([code, name]) => ({
  code: Number(code),
  name,
}))
