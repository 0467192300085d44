import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'
import { showToastMessage } from '~/ui/feedback/feedback'

/** In test group A, users tick the sites on the search page itself. All others choose them on a sheet, by groups. */
export const ticksSitesOnPage = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

export const sitesSearchableTogether = () => remoteConfig.siteDetails(remoteConfig.config?.site_config?.ai_search?.site_ids)

export function sitesSearchedTogether() {
  const chosen = searchSettings.searchSiteListOrDefault
  // Leaves out sites that are no longer offered.
  if (!ticksSitesOnPage()) return chosen.filter((id) => remoteConfig.siteDetail(id))
  return sitesSearchableTogether().flatMap(({ id }) => (chosen.includes(id) ? id : []))
}

export function checkSiteSelection(selected: Iterable<string>, leaving: string[]) {
  const mayLeave = [...selected].some((site) => !leaving.includes(site))
  if (!mayLeave) showToastMessage('至少选择一个站点')
  return mayLeave
}
