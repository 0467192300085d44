import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Users of the first version tick sites on the search page itself. The others choose them by groups, on a sheet. */
export const ticksSites = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

/** The sites that can be searched together. */
export const sitesOnOffer = () => remoteConfig.siteDetails(remoteConfig.config?.site_config?.ai_search?.site_ids)

/** The user's own choice of them. */
export function sitesSearchedTogether() {
  const chosen = searchSettings.searchSiteListOrDefault
  // Leaves out sites that are no longer offered.
  if (!ticksSites()) return chosen.filter((id) => remoteConfig.siteDetail(id))
  return sitesOnOffer().flatMap(({ id }) => (chosen.includes(id) ? id : []))
}

/** Whether these sites may leave the selection: one at least must stay, and the user is told so. */
export function checkSiteSelection(selected: Iterable<string>, leaving: string[]) {
  const mayLeave = [...selected].some((site) => !leaving.includes(site))
  if (!mayLeave) showToastMessage('至少选择一个站点')
  return mayLeave
}
