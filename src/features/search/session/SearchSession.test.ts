import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import { parseRemoteAppConfig } from '~/api/content/config'
import { SearchByRequest } from '~/api/search/byRequest'
import { searchResultItem } from '~/api/search/goods'
import * as keywordOperations from '~/api/search/keyword'
import type { SearchSortOptionList } from '~/api/search/sortOptions'
import { delay } from '~/device/clock'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { clearSiteOptions, siteOptions } from '~/stores/search/siteOptions'
import { takeToast } from '~/ui/feedback/testing'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { hotWords } from '~backend/catalogue/search/hotWords'
import type { Market } from '~backend/market'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { SearchSession } from './SearchSession'

const sites = ['3', '13', '9', '2']
const typed = (keyword: string) => ({ keyword, scene: {}, userInput: true })
const settled = (session: SearchSession) => waitUntil(() => !session.results?.list.isLoading)
const prices = ({ results }: SearchSession) =>
  results?.list.items.map(({ price_jp }) => Number(price_jp.replaceAll(',', ''))) ?? []
const isSorted = (list: number[]) => list.every((price, index) => price >= (list[index - 1] ?? 0))

let market: Market
const start = (group: string) => {
  market = startMockBackEnd()
  const site_config = { jump: [], ai_search: { enable_translate: 1 } }
  remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, site_config, abt: JSON.stringify({ goods_search: group }) })
  clearSiteOptions()
}

describe.each([
  ['by request', 'A', { first: '/search', later: '/search' }],
  ['by socket', 'B', { first: '/search/search', later: '/search/more' }],
])('a search %s', (_, group, paths) => {
  beforeEach(() => start(group))

  async function found(keyword: string, siteIds = sites) {
    const session = new SearchSession(siteIds)
    session.start(typed(keyword))
    await settled(session)
    return session
  }

  test("a late response to an earlier search doesn't replace newer results", async () => {
    market.faults = [{ path: paths.first, kind: 'slow', milliseconds: 120, times: 1 }]
    const session = new SearchSession(sites)
    session.start(typed('吉他'))
    await delay(20)
    session.start(typed('钢笔'))
    await settled(session)
    const names = () => session.results?.list.items.map(({ pname }) => pname).join()
    const namesBefore = names()
    await delay(200)
    expect(session.results?.translated).toBe('万年筆')
    expect(names()).toBe(namesBefore)
    expect(namesBefore).toContain('万年筆')
    expect(market.statistics.filter(({ mt, ext }) => mt === 'no_res' && ext === '吉他')).toEqual([])
  })

  test("switching tabs while a site's sorting loads doesn't stop the next search", async () => {
    market.faults = [{ path: '/Search/getSortList', kind: 'slow', milliseconds: 150, times: 2 }]
    const session = new SearchSession(['3', '13'])
    session.chooseTab('3')
    session.start(typed('相机'))
    session.chooseTab('all')
    await settled(session)
    market.faults = [{ path: paths.first, kind: 'slow', milliseconds: 300, times: 1 }]
    session.start(typed('钢笔'))
    await settled(session)
    expect([session.results?.translated, session.results?.list.failure]).toEqual(['万年筆', ''])
  })

  test("results are sorted again if the site's default order arrives late", async () => {
    let respond = (_: SearchSortOptionList) => {}
    const late = new Promise<SearchSortOptionList>((resolve) => {
      respond = resolve
    })
    const ask = vi.spyOn(siteOptions, 'sorting').mockReturnValue(late)
    vi.useFakeTimers({ toFake: ['setTimeout'] })
    const session = new SearchSession(['13'])
    session.start(typed('相机'))
    await vi.advanceTimersByTimeAsync(1600)
    vi.useRealTimers()
    await settled(session)
    expect(isSorted(prices(session))).toBe(false)
    respond({ default: 'price_asc', list: [{ label: '价格', type: 'click', value: 'price_asc', options: undefined }] })
    await waitUntil(() => isSorted(prices(session)) && prices(session).length > 3)
    ask.mockRestore()
  })

  test('the coupon of a keyword is requested once', async () => {
    const [word = ''] = hotWords
    const session = await found(word)
    await waitUntil(() => Boolean(session.results?.coupon))
    market.faults = [{ path: '/Search/getUserSearchConfig', kind: 'error' }]
    session.start(typed(word))
    await waitUntil(() => Boolean(session.results?.coupon))
  })

  test("a refused search isn't counted as one without results", async () => {
    market.faults = [{ path: paths.first, kind: 'refuse', message: '稍后再试' }]
    const session = await found('相机')
    expect(session.results?.list.failure).toBe('稍后再试')
    expect(market.statistics.flatMap(({ mt, ext }) => (ext === '相机' ? mt : []))).toEqual(['search'])
  })

  test('a search without a response counts as empty over sockets only', async () => {
    market.faults = [{ path: paths.first, kind: 'error' }]
    await found('相机')
    const counted = market.statistics.flatMap(({ mt, ext }) => (ext === '相机' ? mt : []))
    expect(counted).toEqual(group === 'A' ? ['search'] : ['search', 'no_res'])
  })

  test('an empty search is repeated without a translation, and counted twice', async () => {
    const session = new SearchSession(['13'], { filters: { price: '900000000,' } })
    session.start(typed('相机'))
    await settled(session)
    expect(session.results?.list.isEmpty).toBe(true)
    const counted = market.statistics.flatMap(({ mt, ext }) => (ext === '相机' ? mt : []))
    expect(counted).toEqual(['search', 'no_res', 'search', 'no_res'])
  })

  test('in test group A, searching as typed on one tab only turns off translation', async () => {
    const session = await found('相机')
    const query = () => [session.results?.query.original, session.results?.query.translate]
    session.chooseTab('13')
    session.searchAsTyped()
    expect(query()).toEqual(group === 'A' ? [false, false] : [true, true])
    session.chooseTab('all')
    expect(query()).toEqual([false, true])
    session.searchAsTyped()
    expect(query()).toEqual([true, true])
    await settled(session)
  })

  test('a failed later page keeps the results, and can be loaded again', async () => {
    const session = await found('相机')
    const list = session.results?.list
    market.faults = [{ path: paths.later, kind: 'refuse', message: '稍后再试', times: 1 }]
    await list?.loadMore()
    expect([list?.items.length, list?.failure, list?.hasMore]).toEqual([20, '稍后再试', true])
    await list?.loadMore()
    expect([list?.items.length, list?.failure]).toEqual([40, ''])
  })

  test('changing the order or filters searches again, and tags show the filters', async () => {
    const session = await found('相机', ['13'])
    await session.refinement.filters.loadFields()
    session.refinement.sortBy('price_asc')
    session.refinement.changeFilters((filters) => filters.set({ price: '5000,60000' }))
    await settled(session)
    expect(prices(session).length).toBeGreaterThan(3)
    expect(isSorted(prices(session))).toBe(true)
    expect(Math.min(...prices(session))).toBeGreaterThanOrEqual(5000)
    expect(session.refinement.filters.tags.map(({ label }) => label)).toEqual(['5000-60000'])

    session.refinement.changeFilters((filters) => filters.set(filters.tags[0]?.without ?? {}))
    await settled(session)
    expect(Math.min(...prices(session))).toBeLessThan(5000)
    expect(session.results?.query.filters).toEqual({})
  })

  test('among several sites, a search of one uses the same host and statistics', async () => {
    market.faults = [{ path: '/Search/getGoodsList', kind: 'refuse' }]
    const session = await found('相机')
    session.chooseTab('13')
    await settled(session)
    expect(prices(session)).toHaveLength(20)
    expect(market.statistics.flatMap(({ mt, ent }) => (mt === 'search' ? ent : []))).toEqual(['1', '1'])
    // The site's kinds of goods are only kept apart if it is searched alone.
    session.chooseTab('14')
    expect(session.results?.query.filters).toEqual({})
    await settled(session)
  })

  test('the site of a hot word stays the first tab, whichever sites are searched', async () => {
    const session = new SearchSession(sites, { siteId: '13' })
    session.start({ keyword: '相机', scene: { kind: 'searchMultipleHot', value: '相机' } })
    const scene = () => session.results?.query.scene.kind
    expect([scene(), session.tabs]).toEqual(['searchMultipleHot', ['13', 'all', '3', '9', '2']])
    session.changeSites(['3', '13'])
    expect([scene(), session.siteId, session.tabs]).toEqual(['searchMultipleHot', '13', ['13', 'all', '3']])
    session.setTranslated(false)
    expect(session.results?.query.translate).toBe(false)
    session.chooseTab('all')
    expect([scene(), session.results?.query.translate]).toEqual(['searchMultiple', true])
    session.changeSites(['3', '9'])
    expect([session.siteId, session.tabs]).toEqual(['13', ['13', 'all', '3', '9']])
    session.refinement.sortBy('price_asc')
    session.changeSites(['9', '2'])
    expect([session.refinement.currentSort, session.tabs]).toEqual(['price_asc', ['13', 'all', '9', '2']])
    await settled(session)
  })

  test('only test group A keeps the untranslated keyword when sorting or refreshing', async () => {
    const isKept = group === 'A'
    const query = () => [session.results?.query.original, session.results?.query.userInput]
    const session = new SearchSession(['3'])
    session.start({ keyword: '相机', scene: { kind: 'searchSingleHot', value: '相机' }, userInput: true })
    expect(query()).toEqual([false, true])
    session.searchAsTyped()
    expect([session.results?.query.scene.kind, ...query()]).toEqual(['searchSingle', true, false])
    session.refinement.sortBy('price_asc')
    expect(query()).toEqual([isKept, false])
    session.searchAsTyped()
    await session.results?.refresh()
    expect(query()).toEqual([isKept, false])
    session.setTranslated(true)
    expect(query()).toEqual([false, false])
    await settled(session)
  })

  test('some keywords show a single advert, even over several pages', async () => {
    const adverts = ({ results }: SearchSession) => results?.list.items.filter(({ type }) => type === 'ad').length
    const session = await found('抹茶')
    await session.results?.list.loadMore()
    expect([adverts(session), adverts(await found('相机'))]).toEqual([1, 0])
  })

  test('a search for a forbidden word says why, and the next one works', async () => {
    const session = await found('象牙 相机')
    expect([session.results?.refusal, session.results?.translated]).toEqual(['sensitive', 'アイボリー カメラ'])
    if (group === 'A') expect(takeToast()).toBe('搜索关键字包含敏感词')
    session.start(typed('相机'))
    await settled(session)
    expect(session.results?.refusal).toBeUndefined()
    expect(prices(session)).toHaveLength(20)
  })
})

test.each([
  ['the translated word', true, 'カメラ'],
  ['the typed word if only that finds goods', false, '相机'],
])('later pages are counted for %s', async (_, findsTranslated, word) => {
  start('A')
  const goods = [searchResultItem({ pid: '1' })]
  const read = vi.spyOn(SearchByRequest.prototype, 'fetchPage').mockImplementation(async ({ translate }) => ({
    list: translate && !findsTranslated ? [] : goods,
    translate: translate ? 'カメラ' : '',
    isSimilar: false,
    hasMore: true,
    next: {},
    syncFilter: {},
  }))
  onTestFinished(() => read.mockRestore())
  const session = new SearchSession(['13', '3'], { siteId: '13' })
  session.start(typed('相机'))
  await settled(session)
  await session.results?.list.loadMore()
  expect(read.mock.lastCall?.[0].paySource).toBe(`search:multiple:${word}`)
})

describe('over sockets', () => {
  beforeEach(() => start('B'))

  test("a host that doesn't respond is a failure, not an empty result", async () => {
    vi.useFakeTimers()
    market.faults = [{ path: '/search/search', kind: 'drop' }]
    const session = new SearchSession(sites)
    session.start(typed('相机'))
    await vi.advanceTimersByTimeAsync(10_100)
    vi.useRealTimers()
    expect(session.results?.list.failure).toBe('搜索超时，请重试')
    expect(session.results?.list.hasLoaded).toBe(false)
  })

  test('a list loads its next page after a broken connection', async () => {
    const session = new SearchSession(sites)
    session.start(typed('相机'))
    await settled(session)
    market.faults = [{ path: '/search/more', kind: 'error', times: 1 }]
    await session.results?.list.loadMore()
    expect(session.results?.list.failure).not.toBe('')
    await session.results?.list.loadMore()
    expect(prices(session)).toHaveLength(40)
  })

  test("after a restart of the back end, a list doesn't continue with the items of a later search", async () => {
    const [early, later] = [new SearchSession(sites), new SearchSession(sites)]
    early.start(typed('相机'))
    await settled(early)
    market.faults = [{ path: '/search/more', kind: 'error', times: 1 }]
    await early.results?.list.loadMore()
    start('B')
    later.start(typed('钢笔'))
    await settled(later)
    await early.results?.list.loadMore()
    await later.results?.list.loadMore()
    const [cameras, pens] = [early, later].map(({ results }) => results?.list.items.map(({ pid }) => pid) ?? [])
    expect(pens?.length).toBeGreaterThan(20)
    expect(cameras?.filter((pid) => pens?.includes(pid))).toEqual([])
  })

  test('a shop that is found late shows with the next page of goods', async () => {
    const { searchGetRecommendShop: findShop } = keywordOperations
    const session = new SearchSession(['4'])
    const shopSearch = vi.spyOn(keywordOperations, 'searchGetRecommendShop').mockImplementationOnce(async (params) => {
      await settled(session)
      return findShop(params)
    })
    session.start(typed('铁壶'))
    await settled(session)
    await shopSearch.mock.results[0]?.value
    expect(session.results?.shop).toBeUndefined()
    await session.results?.list.loadMore()
    expect(session.results?.shop).toBeDefined()
  })

  test('no shop is recommended if several sites are searched', async () => {
    const session = new SearchSession(['4', '13'], { siteId: '4' })
    session.start(typed('铁壶'))
    await settled(session)
    expect(session.results?.shop).toBeUndefined()
  })

  test('blocking the recommended shop removes it and its items from the results', async () => {
    const session = new SearchSession(['4'])
    session.start(typed('铁壶'))
    await waitUntil(() => Boolean(session.results?.shop && session.results.list.hasLoaded))
    const { results } = session
    const { org_seller_id = '', site_id = '' } = results?.shop ?? {}
    const stop = results && watchBlocks(results.hide)
    appEvents.publish('blocked', { org_seller_id, site_id })
    await Promise.resolve()
    stop?.()
    expect(results?.shop).toBeUndefined()
    expect(results?.list.items.filter((goods) => goods.org_seller_id === org_seller_id)).toEqual([])
  })

  test('a quick filter and its field on the filter sheet share one value', async () => {
    const session = new SearchSession(['13'])
    const { filters } = session.refinement
    await Promise.all([filters.loadFields(), waitUntil(() => filters.quickFilters.length > 0)])
    const [buyNow] = filters.quickFilters
    const field = filters.fields.find(({ name }) => name === 'sell_type')
    if (!buyNow || !field) throw new Error('the site offers neither')
    filters.toggle(buyNow)
    expect(filters.chosen(field)).toEqual(['NORMAL'])
    expect(filters.tags.map(({ label }) => label)).toEqual(['一口价'])
    filters.choose(field, [])
    expect(filters.isOn(buyNow)).toBe(false)
  })

  test('changes on the filter sheet apply once confirmed, and appear as one tag', async () => {
    const { refinement } = new SearchSession(['13'])
    const { filters } = refinement
    const draft = filters.draft()
    await draft.loadFields()
    draft.set({ price: ',5000', price_type: '2', without: ' ' })
    expect(filters.values).toEqual({})
    refinement.changeFilters(({ replace }) => replace(draft))
    expect(filters.values).toEqual({ price: ',5000', price_type: '2' })
    expect(filters.tags.map(({ label }) => label)).toEqual(['一口价 5000以下'])
  })

  test("a link applies all its filters, even options that the site doesn't list", async () => {
    const filters = { state: 'state0,state77', brand: 'unlisted', seller: '1', price: '1000,0', price_type: '1' }
    const session = new SearchSession(['13'], { filters })
    session.start(typed('相机'))
    const labels = () => session.refinement.filters.tags.map(({ label }) => label)
    await waitUntil(() => labels().length > 0)
    expect(labels()).toEqual(['全新未使用', '现价 1000以上', '品牌'])
    expect(session.results?.query.filters).toEqual(filters)
    session.refinement.filters.reset()
    expect(session.refinement.filters.isActive).toBe(false)
  })

  test('a chosen subcategory is requested together with its parent category', async () => {
    const { filters } = new SearchSession(['13']).refinement
    await filters.loadFields()
    const field = filters.fields.find(({ name }) => name === 'category')
    const [branch] = field?.options ?? []
    const leaves = branch?.children.slice(0, 2).map(({ value }) => value) ?? []
    if (!field) throw new Error('the site has no categories')
    filters.choose(field, leaves)
    expect(filters.values.category).toBe(leaves.map((leaf) => `${branch?.value}|${leaf}`).join())
    expect(filters.chosen(field)).toEqual(leaves)
    expect(filters.tags.map(({ label }) => label)).toEqual(['已选2个分类'])
  })
})
