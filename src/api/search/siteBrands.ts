import { itemsAsSent, jsonToIntList, jsonToString, listOf, type RecordOf, record, requiredList } from '../client/read'
import { get } from '../client/request'

const siteBrand = record({
  label: jsonToString,
  /** The value that the brand filter sends for this brand. */
  value: jsonToString,
  /** For whom the brand makes its clothes: men 1, women 2, children 3. */
  tags: jsonToIntList,
})
export type SiteBrand = RecordOf<typeof siteBrand>
export const siteBrands = listOf(siteBrand)

/** The brands of a site, as they came. */
export const searchGetFilterData = get<{ site_id: string; type: 'brand' }, unknown[]>(
  '/Search/getFilterData',
  requiredList(itemsAsSent),
)
