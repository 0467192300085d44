import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { delay } from '~/device/clock'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { keywordTranslation } from '~/stores/search/keywordTranslation'
import { searchHistory } from '~/stores/search/searchHistory'
import { searchSettings } from '~/stores/search/searchSettings'
import { searchSite } from '~/stores/search/searchSite'
import { userStore } from '~/stores/user/user'
import { takeToast } from '~/ui/feedback/testing'
import { siteConfig } from '~backend/catalogue/siteConfig'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { lookUpLinkedGoods, openLinkedGoods } from './linkedGoods'
import type { SearchResultsArgs } from './openers'
import { Search } from './Search'

vi.mock(import('./linkedGoods'))

const describeSites = (goods_search = '') => {
  remoteConfig.config = parseRemoteAppConfig({ ...siteConfig, index_bottom: {}, abt: JSON.stringify({ goods_search }) })
}

beforeEach(() => {
  startMockBackEnd()
  userStore.currentUserId = '1'
  describeSites()
})

function open(args: SearchResultsArgs) {
  const search = new Search(args, () => {})
  onTestFinished(() => search.dispose())
  return search
}

test.each([true, false])('a search waits until the sites are known (started by the page: %s)', async (searchNow) => {
  remoteConfig.config = undefined
  const search = open({ scope: 'all', keyword: '相机', searchNow })
  if (!searchNow) await search.submit()
  expect([search.showsResults, search.session.siteIds]).toEqual([false, []])
  describeSites()
  await waitUntil(() => search.session.results?.list.hasLoaded === true)
  expect(search.session.siteIds.length).toBeGreaterThan(1)
  expect(search.session.results?.list.items.length).toBeGreaterThan(10)
})

test.each([true, false])(
  "the history keeps the user's own keywords, not long ones (opened from outside: %s)",
  async (fromOutside) => {
    searchHistory.clear()
    const search = open({ scope: '3', keyword: '相机', searchNow: true, fromOutside })
    await waitUntil(() => search.showsResults)
    expect(searchHistory.keywords).toEqual(fromOutside ? [] : ['相机'])
    search.input.setText('钢笔'.repeat(200))
    await search.submit()
    search.input.setText('钢笔')
    await search.submit()
    expect(searchHistory.keywords).toEqual(fromOutside ? ['钢笔'] : ['钢笔', '相机'])
  },
)

test('a keyword typed while the sites load replaces the one of the link', async () => {
  remoteConfig.config = undefined
  const search = open({ scope: 'all', keyword: '相机', searchNow: true })
  search.input.setText('钢笔')
  await search.submit()
  describeSites()
  await waitUntil(() => search.showsResults)
  expect(search.session.request.keyword).toBe('钢笔')
})

test.each([
  ['all', 'has chosen no site', () => searchSettings.chooseSites([])],
  ['3', 'has emptied the field', ({ input }: Search) => input.setText('')],
])('switching to %s shows no results if the user %s', async (scope, _, undo) => {
  const search = open({ scope: '1' })
  await search.search({ keyword: '相机' })
  expect(search.showsResults).toBe(true)
  undo(search)
  search.searchIn(scope)
  await waitUntil(() => !search.showsResults)
})

test.each([
  ['all', true],
  ['3', false],
])('switching to %s with a typed word searches at once: %s', async (scope, finds) => {
  searchSettings.chooseSites(['3', '13'])
  const search = open({ scope: '1' })
  search.input.setText('相机')
  search.searchIn(scope)
  await delay()
  expect([search.showsResults, search.session.request.keyword, search.input.text]).toEqual([finds, finds ? '相机' : '', '相机'])
})

test('choosing a site elsewhere moves a search that has no results yet', async () => {
  const search = open({ scope: '1' })
  searchSite.choose('13')
  expect([search.scope, search.session.siteIds]).toEqual(['13', ['13']])
  await search.search({ keyword: '相机' })
  searchSite.choose('3')
  expect([search.scope, search.session.siteIds]).toEqual(['13', ['13']])
})

test("a link with filters but no keyword doesn't search all sites", async () => {
  const search = open({ scope: 'all', filter: { selling_status: '0' }, searchNow: true })
  await vi.waitFor(() => expect(takeToast()).toBe('请输入搜索词'))
  expect([search.showsResults, search.session.results]).toEqual([false, undefined])
})

test('after emptying the field, sorting keeps the keyword, but filtering drops it', async () => {
  const search = open({ scope: '13' })
  await search.search({ keyword: '相机' })
  search.input.setText('')
  search.onEmptied()
  const { session } = search
  expect(session.results?.query.keyword).toBe('相机')
  session.refinement.sortBy('price_asc')
  expect(session.results?.query.keyword).toBe('相机')
  session.refinement.changeFilters(({ set }) => set({ price: '1000,2000' }))
  expect(session.results?.query.keyword).toBe('')
})

test.each([
  ['A', ['13', 'price_asc']],
  ['B', ['all', undefined]],
])('in test group %s, another keyword keeps the tab or starts a new search', async (group, expected) => {
  describeSites(group)
  searchSettings.chooseSites(['3', '13'])
  const search = open({ scope: 'all' })
  const stop = search.watchInput()
  await search.search({ keyword: '相机' })
  search.session.chooseTab('13')
  search.session.refinement.sortBy('price_asc')
  search.input.hasFocus = true
  await search.search({ keyword: '钢笔' })
  const { siteId, refinement, results } = search.session
  expect(results?.query.keyword).toBe('钢笔')
  expect([siteId, refinement.sort]).toEqual(expected)
  stop()
})

test.each(['A', 'B'])('in test group %s, a new keyword is translated as the search page says', async (group) => {
  describeSites(group)
  searchSettings.chooseSites(['3', '13'])
  const search = open({ scope: 'all' })
  const stop = search.watchInput()
  const queryFor = async (keyword: string) => {
    search.input.hasFocus = true
    await search.search({ keyword })
    search.input.hasFocus = false
    const { original, translate } = search.session.results?.query ?? {}
    return [original, translate]
  }
  await queryFor('相机')
  search.session.setTranslated(false)
  expect(await queryFor('钢笔')).toEqual([false, true])
  search.session.searchAsTyped()
  expect(await queryFor('吉他')).toEqual([false, true])
  keywordTranslation.setOn('all', false)
  onTestFinished(() => keywordTranslation.setOn('all', true))
  // The old results still show that their keyword was translated.
  expect(search.session.isTranslated).toBe(true)
  expect(await queryFor('手办')).toEqual([false, false])
  stop()
})

test.each([
  ['all', undefined, {}],
  ['all', '13', { price: '1000,2000' }],
  ['13', undefined, { price: '1000,2000' }],
  ['13', '3', { price: '1000,2000' }],
])('a link that searches %s (tab: %s) applies the filters %j', async (scope, tab, filters) => {
  const search = open({ scope, tab, keyword: '相机', filter: { price: '1000,2000' }, sort: 'price_asc', searchNow: true })
  await waitUntil(() => search.showsResults)
  const { query } = search.session.results ?? {}
  expect([query?.filters, query?.sort]).toEqual([filters, 'price_asc'])
  expect(search.session.siteId).toBe(scope === 'all' ? (tab ?? scope) : scope)
})

test('back closes results of a link, but returns from other results to the start', async () => {
  searchSettings.chooseSites(['3', '13'])
  const search = open({ scope: 'all', keyword: '相机', searchNow: true })
  await waitUntil(() => search.showsResults)
  expect(search.stepBack()).toBe(false)
  search.input.setText('钢笔')
  await search.submit()
  expect([search.stepBack(), search.showsResults, search.stepBack()]).toEqual([true, false, false])
  // A tap on a keyword makes it the user's own, even if a link has brought it first.
  await search.search({ keyword: '相机', isHot: true })
  expect([search.stepBack(), search.showsResults]).toEqual([true, false])
})

test('a pasted URL opens its item even after a slow look-up, without a search', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const goods = { link: 'https://shop.example.jp/1' }
  vi.mocked(lookUpLinkedGoods).mockReturnValue(delay(15_000).then(() => goods))
  const search = open({ scope: '13' })
  const searching = search.search({ keyword: goods.link })
  await vi.advanceTimersByTimeAsync(15_000)
  await searching
  expect(openLinkedGoods).toHaveBeenCalledWith(goods, { kind: 'searchFreeSite' })
  expect(search.showsResults).toBe(false)
})
