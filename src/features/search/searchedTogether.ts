import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'
import { showToastMessage } from '~/ui/feedback/feedback'

/**
 * Whether the user ticks the sites on the search page itself, as users in test group A do. All others choose them on a sheet, by
 * groups.
 */
export const ticksSites = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

/** The sites that can be searched together. */
export const sitesOnOffer = () => remoteConfig.siteDetails(remoteConfig.config?.site_config?.ai_search?.site_ids)

/** The sites that the user has chosen to be searched together. */
export function sitesSearchedTogether() {
  const chosen = searchSettings.searchSiteListOrDefault
  // Leaves out sites that are no longer offered.
  if (!ticksSites()) return chosen.filter((id) => remoteConfig.siteDetail(id))
  return sitesOnOffer().flatMap(({ id }) => (chosen.includes(id) ? id : []))
}

/** Whether the user may remove these sites from their choice. At least one must stay; otherwise a toast tells them so. */
export function checkSiteSelection(selected: Iterable<string>, leaving: string[]) {
  const mayLeave = [...selected].some((site) => !leaving.includes(site))
  if (!mayLeave) showToastMessage('至少选择一个站点')
  return mayLeave
}
