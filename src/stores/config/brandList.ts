import { jsonToInt, jsonToString, orEmpty } from '~/api/client/read'
import { searchGetFilterData, siteBrands } from '~/api/search/siteBrands'
import { siteIds } from '~/api/sellers/siteIds'
import { now, timeSince } from '~/device/clock'
import { PlainPreferenceKey } from '~/device/preferences'
import { StoredValue } from '../storage/StoredValue'

const storedBrands = new StoredValue(PlainPreferenceKey.brandList, jsonToString)
const storedAt = new StoredValue(PlainPreferenceKey.brandListTime, jsonToInt)

/** A long list that rarely changes, so it is cached for a day. */
export const brandList = {
  async load() {
    const storedBrands = orEmpty(siteBrands)(parse(brandList.read()))
    if (storedBrands.length) return storedBrands
    const response = await searchGetFilterData({ site_id: siteIds.zozotown, type: 'brand' })
    const brands = siteBrands(response)
    if (brands.length) brandList.save(JSON.stringify(response))
    return brands
  },
  save(list: string) {
    storedBrands.set(list)
    storedAt.set(now())
  },
  read() {
    return (timeSince(storedAt.value) < 86_400_000 && storedBrands.value) || undefined
  },
  clear: () => storedBrands.clear(),
}

function parse(json = '[]'): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return []
  }
}
