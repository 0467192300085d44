import { jsonToString, listOrMembersOf, orEmpty, type Reader, type RecordOf, record } from '../client/read'
import type { NoParams } from '../client/request'
import { getFromAi } from './aiHost'

const searchSiteGroups = listOrMembersOf(
  record({ name: jsonToString, sites: orEmpty(listOrMembersOf(record({ site_id: jsonToString, small: jsonToString }))) }),
)
export type SearchSiteGroup = RecordOf<typeof searchSiteGroups>[number]

export const aiSearchGetSites = getFromAi<NoParams, SearchSiteGroup[]>('/sites', searchSiteGroups)

export interface SearchCategoryNode {
  cat_id: string
  name_zh: string
  children: SearchCategoryNode[]
}
const searchCategoryTree: Reader<SearchCategoryNode[]> = (json) =>
  listOrMembersOf(record({ cat_id: jsonToString, name_zh: jsonToString, children: orEmpty(searchCategoryTree) }))(json)

/** Categories that all sites have in common. */
export const aiSearchGetCategories = getFromAi<NoParams, SearchCategoryNode[]>('/categories', searchCategoryTree)
