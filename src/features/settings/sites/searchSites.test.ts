import { beforeEach, expect, test } from 'vitest'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { searchSettings } from '~/stores/search/searchSettings'
import { takeToast } from '~/ui/feedback/testing'
import { startMockBackEnd } from '~backend/testing'
import { chosenSitesText, toggleSearchSite } from './searchSites'

beforeEach(async () => {
  startMockBackEnd()
  await fetchRemoteConfig()
  searchSettings.chooseSites(undefined)
})

test('the first change starts from the sites chosen by default', () => {
  const sites = [...searchSettings.searchSiteListOrDefault]
  toggleSearchSite('16')
  expect(searchSettings.searchSiteListOrDefault).toEqual([...sites, '16'])
  toggleSearchSite('16')
  expect(searchSettings.searchSiteListOrDefault).toEqual(sites)
})

test.each([
  ['the last site', ['3']],
  ['the last site that the service still has', ['no such site', '3']],
])("%s can't be removed from the searched sites", (_, site_list) => {
  searchSettings.chooseSites(site_list)
  toggleSearchSite('3')
  expect(searchSettings.searchSiteListOrDefault).toEqual(site_list)
  expect(takeToast()).toBe('至少选择一个站点')
})

test.each([
  [['3'], '煤炉'],
  [['13', '3'], '煤炉、雅虎日拍'],
  [['2', '13', '3'], '煤炉、雅虎日拍等'],
  [['no such site'], ''],
])('the sites %j are shown as "%s"', (site_list, text) => {
  searchSettings.chooseSites(site_list)
  expect(chosenSitesText()).toBe(text)
})
