import { areaList } from '@vant/area-data'

/** Parcels go to the mainland only, so Taiwan, Hong Kong and Macau are left out. */
const inMainland = (names: Record<string, string>) =>
  Object.fromEntries(Object.entries(names).filter(([code]) => !/^(?:71|81|82)/.test(code)))

const provinces = inMainland(areaList.province_list)
const cities = inMainland(areaList.city_list)
const districts = inMainland(areaList.county_list)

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
