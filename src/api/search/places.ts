import { jsonToString, listOrMembersOf, orEmpty, type Reader, type RecordOf, record } from '../client/read'
import { fetchFromAiHost } from './aiHost'

const searchSiteGroups = listOrMembersOf(
  record({ name: jsonToString, sites: orEmpty(listOrMembersOf(record({ site_id: jsonToString, small: jsonToString }))) }),
)
export type SearchSiteGroup = RecordOf<typeof searchSiteGroups>[number]

export const aiSearchGetSites = () => fetchFromAiHost('/sites', searchSiteGroups)

export interface SearchCategoryNode {
  cat_id: string
  name_zh: string
  children: SearchCategoryNode[]
}
const searchCategoryTree: Reader<SearchCategoryNode[]> = (json) =>
  listOrMembersOf(record({ cat_id: jsonToString, name_zh: jsonToString, children: orEmpty(searchCategoryTree) }))(json)

/** Categories that all sites have in common. */
export const aiSearchGetCategories = () => fetchFromAiHost('/categories', searchCategoryTree)
