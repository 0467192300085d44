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

const gap = '[\\s,，、/·-]*'
/** A pattern for the ways in which people write a region's name: 浙江 for 浙江省, and 杭州 for 杭州市. */
const written = (name: string) => `(?:${name}|${name.replace(/(省|市|地区|盟|(壮族|回族|维吾尔)?自治区|特别行政区)$/, '')})${gap}`

/**
 * Finds the district of which a text names the most parts, and where in the text they stand. The name of a district alone isn't
 * enough, since several have the same.
 */
export function findPlace(text: string) {
  const found = Object.entries(districts).flatMap(([code, name]) => {
    const place = text.includes(name) ? placeOf(Number(code)) : undefined
    if (!place) return []
    const [province, city] = [written(place.province_name), written(place.city_name)]
    const match = text.match(new RegExp(`(?:${province}(?:${city})?|${city})${name}`))
    return match ? [{ place, from: match.index ?? 0, length: match[0].length }] : []
  })
  const [best, rival] = found.sort((a, b) => b.length - a.length)
  return best && best.length !== rival?.length ? best : undefined
}
