import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { keywordTranslation } from '~/stores/search/keywordTranslation'
import { searchHistory } from '~/stores/search/searchHistory'
import { searchSettings } from '~/stores/search/searchSettings'
import { searchSite } from '~/stores/search/searchSite'
import { userStore } from '~/stores/user/user'
import { feedback } from '~/ui/feedback/feedback'
import { siteConfig } from '~backend/catalogue/siteConfig'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { lookUpLinkedGoods, openLinkedGoods } from './linkedGoods'
import type { SearchResultsArgs } from './openers'
import { Search } from './Search'

vi.mock('./linkedGoods')

/** Sets the sites that the app knows. */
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

test.each([true, false])(
  'a search that began before the sites were known goes where they say, and starts then: at once %s',
  async (searchNow) => {
    remoteConfig.config = undefined
    const search = open({ place: 'all', keyword: '相机', searchNow })
    if (!searchNow) await search.submit()
    expect([search.showsResults, search.session.siteIds]).toEqual([false, []])
    describeSites()
    await waitUntil(() => search.session.results?.list.hasLoaded === true)
    expect(search.session.siteIds.length).toBeGreaterThan(1)
    expect(search.session.results?.list.items.length).toBeGreaterThan(10)
  },
)

test.each([true, false])(
  'only what the user searched for is remembered, and no novel: led here from outside %s',
  async (fromOutside) => {
    searchHistory.clear()
    const search = open({ place: '3', keyword: '相机', searchNow: true, fromOutside })
    await waitUntil(() => search.showsResults)
    expect(searchHistory.keywords).toEqual(fromOutside ? [] : ['相机'])
    search.input.setText('钢笔'.repeat(200))
    await search.submit()
    search.input.setText('钢笔')
    await search.submit()
    expect(searchHistory.keywords).toEqual(fromOutside ? ['钢笔'] : ['钢笔', '相机'])
  },
)

test('words that were typed before the sites were known count more than those of the link that led here', async () => {
  remoteConfig.config = undefined
  const search = open({ place: 'all', keyword: '相机', searchNow: true })
  search.input.setText('钢笔')
  await search.submit()
  describeSites()
  await waitUntil(() => search.showsResults)
  expect(search.session.search.keyword).toBe('钢笔')
})

test.each([
  ['all', 'has ticked none', () => searchSettings.chooseSites([])],
  ['3', 'has emptied the field', ({ input }: Search) => input.setText('')],
])('who goes on from the results of a site to %s, but %s, comes to where a search begins', async (place, _, undo) => {
  const search = open({ place: '1' })
  await search.search({ keyword: '相机' })
  expect(search.showsResults).toBe(true)
  undo(search)
  search.searchIn(place)
  await waitUntil(() => !search.showsResults)
})

test.each([
  ['all', true],
  ['3', false],
])('who has typed a word and then turns to %s finds it there at once: %s', async (place, finds) => {
  searchSettings.chooseSites(['3', '13'])
  const search = open({ place: '1' })
  search.input.setText('相机')
  search.searchIn(place)
  await new Promise((resolve) => setTimeout(resolve))
  expect([search.showsResults, search.session.search.keyword, search.input.text]).toEqual([finds, finds ? '相机' : '', '相机'])
})

test('a search that has not begun goes to the site that is chosen on a page above it, and results stay', async () => {
  const search = open({ place: '1' })
  searchSite.choose('13')
  expect([search.place, search.session.siteIds]).toEqual(['13', ['13']])
  await search.search({ keyword: '相机' })
  searchSite.choose('3')
  expect([search.place, search.session.siteIds]).toEqual(['13', ['13']])
})

test('a link that names filters only begins no search of all sites', async () => {
  const search = open({ place: 'all', filter: { selling_status: '0' }, searchNow: true })
  await waitUntil(() => feedback.toast?.text === '请输入搜索词')
  expect([search.showsResults, search.session.results]).toEqual([false, undefined])
})

test('once the field of a site is emptied, another order still sorts what shows, and filters alone say what to look for', async () => {
  const search = open({ place: '13' })
  await search.search({ keyword: '相机' })
  search.input.setText('')
  search.onEmptied()
  const { session } = search
  expect(session.results?.query.keyword).toBe('相机')
  session.refinement.sortBy('price_asc')
  expect(session.results?.query.keyword).toBe('相机')
  session.refinement.narrow(({ set }) => set({ price: '1000,2000' }))
  expect(session.results?.query.keyword).toBe('')
})

test.each([
  ['A', ['13', 'price_asc']],
  ['B', ['all', undefined]],
])('whoever types other words over the results of all sites goes on there, or begins anew: group %s', async (group, expected) => {
  describeSites(group)
  searchSettings.chooseSites(['3', '13'])
  const search = open({ place: 'all' })
  const stop = search.follow()
  await search.search({ keyword: '相机' })
  search.session.show('13')
  search.session.refinement.sortBy('price_asc')
  search.input.hasFocus = true
  await search.search({ keyword: '钢笔' })
  const { siteId, refinement, results } = search.session
  expect(results?.query.keyword).toBe('钢笔')
  expect([siteId, refinement.sort]).toEqual(expected)
  stop()
})

test.each(['A', 'B'])('other words are translated as the search page says, whatever was before: group %s', async (group) => {
  describeSites(group)
  searchSettings.chooseSites(['3', '13'])
  const search = open({ place: 'all' })
  const stop = search.follow()
  const asked = async (keyword: string) => {
    search.input.hasFocus = true
    await search.search({ keyword })
    search.input.hasFocus = false
    const { original, translate } = search.session.results?.query ?? {}
    return [original, translate]
  }
  await asked('相机')
  search.session.turnTranslation(false)
  expect(await asked('钢笔')).toEqual([false, true])
  search.session.searchAsTyped()
  expect(await asked('吉他')).toEqual([false, true])
  keywordTranslation.turn('all', false)
  onTestFinished(() => keywordTranslation.turn('all', true))
  // The old results still show that their keyword was translated.
  expect(search.session.isTranslated).toBe(true)
  expect(await asked('手办')).toEqual([false, false])
  stop()
})

test.each([
  ['all', {}],
  ['13', { price: '1000,2000' }],
])('the filters of a link narrow a site, but not all sites, where no tag would name them: %s', async (place, filters) => {
  const search = open({ place, keyword: '相机', filter: { price: '1000,2000' }, sort: 'price_asc', searchNow: true })
  await waitUntil(() => search.showsResults)
  const { query } = search.session.results ?? {}
  expect([query?.filters, query?.sort]).toEqual([filters, 'price_asc'])
})

test('from results that a link led to, back leaves the search, and from those of a word typed there it leads to where a search begins', async () => {
  searchSettings.chooseSites(['3', '13'])
  const search = open({ place: 'all', keyword: '相机', searchNow: true })
  await waitUntil(() => search.showsResults)
  expect(search.stepBack()).toBe(false)
  search.input.setText('钢笔')
  await search.submit()
  expect([search.stepBack(), search.showsResults, search.stepBack()]).toEqual([true, false, false])
  // A tap on a keyword makes it the user's own, even if a link has brought it first.
  await search.search({ keyword: '相机', isHot: true })
  expect([search.stepBack(), search.showsResults]).toEqual([true, false])
})

test('a pasted address opens its goods however long the look-up takes, and is not searched for', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const goods = { link: 'https://shop.example.jp/1' }
  vi.mocked(lookUpLinkedGoods).mockReturnValue(new Promise((resolve) => setTimeout(resolve, 15_000, goods)))
  const search = open({ place: '13' })
  const searching = search.search({ keyword: goods.link })
  await vi.advanceTimersByTimeAsync(15_000)
  await searching
  expect(openLinkedGoods).toHaveBeenCalledWith(goods, { kind: 'searchFreeSite' })
  expect(search.showsResults).toBe(false)
})
