import { areaList } from '@vant/area-data'

const { province_list: provinces, city_list: cities, county_list: districts } = areaList

/** The regions whose code begins with so many digits of their parent's. */
function regionsIn(all: Record<string, string>, parent: number, digits: number) {
  const beginning = String(parent).slice(0, digits)
  return Object.entries(all)
    .filter(([code]) => code.startsWith(beginning))
    .map(([code, name]) => ({ region_id: Number(code), region_name: name }))
}

export const allProvinces = () => regionsIn(provinces, 0, 0)
export const citiesOf = (province: number) => regionsIn(cities, province, 2)
export const districtsOf = (city: number) => regionsIn(districts, city, 4)

/** A district with all that it lies in, or nothing for a code that no district has. */
export function placeOf(district: number) {
  const province = district - (district % 10_000)
  const city = district - (district % 100)
  const [province_name, city_name, district_name] = [provinces[province], cities[city], districts[district]]
  if (!province_name || !city_name || !district_name) return undefined
  return { province, city, district, province_name, city_name, district_name }
}

/** The names of all regions with their codes. */
export const allRegions = Object.entries({ ...provinces, ...cities, ...districts }).map(([code, name]) => ({
  code: Number(code),
  name,
}))
