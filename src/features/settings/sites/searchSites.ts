import { checkSiteSelection, sitesSearchedTogether } from '~/features/search/searchedTogether'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'

export function toggleSearchSite(id: string) {
  const chosen = sitesSearchedTogether()
  if (!chosen.includes(id)) searchSettings.chooseSites([...chosen, id])
  else if (checkSiteSelection(chosen, [id])) searchSettings.chooseSites(chosen.filter((other) => other !== id))
}

export function chosenSitesText() {
  const chosen = searchSettings.searchSiteListOrDefault
  const names = (remoteConfig.config?.site_config?.detail ?? [])
    .filter(({ id }) => chosen.includes(id))
    .map(({ cnName }) => cnName)
  return names.slice(0, 2).join('、') + (names.length > 2 ? '等' : '')
}
