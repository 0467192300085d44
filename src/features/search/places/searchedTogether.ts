import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'

/** Users of the first version tick sites on the search page itself. The others choose them by groups, on a sheet. */
export const ticksSites = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

/** The sites that can be searched together. */
export const sitesOnOffer = () =>
  remoteConfig.config?.site_config?.ai_search?.site_ids.flatMap((id) => remoteConfig.siteDetail(String(id)) ?? []) ?? []

/** The user's own choice of them. */
export function sitesSearchedTogether() {
  const chosen = searchSettings.searchSiteListOrDefault
  // A site may be gone since.
  if (!ticksSites()) return chosen.filter((id) => remoteConfig.siteDetail(id))
  return sitesOnOffer().flatMap(({ id }) => (chosen.includes(id) ? id : []))
}
