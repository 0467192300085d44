import { searchGetFilterData, siteBrands } from '~/api/search/siteBrands'
import { siteIds } from '~/api/sellers/siteIds'
import { now } from '~/device/clock'
import { PlainPreferenceKey, preferences } from '~/device/preferences'

/** The brands of the fashion site: a long list that changes rarely, kept for a day. */
export const brandList = {
  async load() {
    const kept = siteBrands(parse(brandList.read()))
    if (kept.length) return kept
    const sent = await searchGetFilterData({ site_id: siteIds.zozotown, type: 'brand' })
    const brands = siteBrands(sent)
    if (brands.length) brandList.save(JSON.stringify(sent))
    return brands
  },
  save(list: string) {
    preferences.write(PlainPreferenceKey.brandList, list)
    preferences.write(PlainPreferenceKey.brandListTime, now())
  },
  read() {
    const age = now() - (preferences.readInt(PlainPreferenceKey.brandListTime) ?? 0)
    return (age < 86_400_000 && preferences.readText(PlainPreferenceKey.brandList)) || undefined
  },
  clear: () => preferences.remove(PlainPreferenceKey.brandList),
}

function parse(json = '[]'): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return []
  }
}
