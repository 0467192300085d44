import { itemsAsSent, jsonToIntList, jsonToString, listOf, type RecordOf, record, requiredList } from '../client/read'
import { get } from '../client/request'

export const wearers = { men: 1, women: 2, children: 3 } as const

const siteBrand = record({
  label: jsonToString,
  /** The value of the brand filter for this brand. */
  value: jsonToString,
  /** Some of `wearers`. */
  tags: jsonToIntList,
})
export type SiteBrand = RecordOf<typeof siteBrand>
export const siteBrands = listOf(siteBrand)

export const searchGetFilterData = get<{ site_id: string; type: 'brand' }, unknown[]>(
  '/Search/getFilterData',
  requiredList(itemsAsSent),
)
