import { itemsAsSent, jsonToIntList, jsonToString, listOf, type RecordOf, record, requiredList } from '../client/read'
import { get } from '../client/request'

/** The people for whom a brand makes its clothes. */
export const wearers = { men: 1, women: 2, children: 3 } as const

const siteBrand = record({
  label: jsonToString,
  /** The value that the brand filter sends for this brand. */
  value: jsonToString,
  /** Some of `wearers`. */
  tags: jsonToIntList,
})
export type SiteBrand = RecordOf<typeof siteBrand>
export const siteBrands = listOf(siteBrand)

/** The brands of a site, as they came. */
export const searchGetFilterData = get<{ site_id: string; type: 'brand' }, unknown[]>(
  '/Search/getFilterData',
  requiredList(itemsAsSent),
)
