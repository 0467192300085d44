import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import { parseRemoteAppConfig } from '~/api/content/config'
import { SearchByRequest } from '~/api/search/byRequest'
import { searchResultItem } from '~/api/search/goods'
import type { SearchSortOptionList } from '~/api/search/sortOptions'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { forgetSiteOptions, siteOptions } from '~/stores/search/siteOptions'
import { feedback } from '~/ui/feedback/feedback'
import { onBlocked } from '~/ui/goods/menu/blocked'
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
  forgetSiteOptions()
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

  test('shows what was searched for last, also when an earlier answer comes later', async () => {
    market.faults = [{ path: paths.first, kind: 'slow', milliseconds: 120, times: 1 }]
    const session = new SearchSession(sites)
    session.start(typed('吉他'))
    await new Promise((resolve) => setTimeout(resolve, 20))
    session.start(typed('钢笔'))
    await settled(session)
    const names = () => session.results?.list.items.map(({ pname }) => pname).join()
    const before = names()
    await new Promise((resolve) => setTimeout(resolve, 200))
    expect(session.results?.translated).toBe('万年筆')
    expect(names()).toBe(before)
    expect(before).toContain('万年筆')
    expect(market.statistics.filter(({ mt, ext }) => mt === 'no_res' && ext === '吉他')).toEqual([])
  })

  test('of one site is not stopped by that of another, whose ways to sort come late', async () => {
    market.faults = [{ path: '/Search/getSortList', kind: 'slow', milliseconds: 150, times: 2 }]
    const session = new SearchSession(['3', '13'])
    session.show('3')
    session.start(typed('相机'))
    session.show('all')
    await settled(session)
    market.faults = [{ path: paths.first, kind: 'slow', milliseconds: 300, times: 1 }]
    session.start(typed('钢笔'))
    await settled(session)
    expect([session.results?.translated, session.results?.list.failure]).toEqual(['万年筆', ''])
  })

  test('is sorted as its site says, however late it says so', async () => {
    let answer = (_: SearchSortOptionList) => {}
    const late = new Promise<SearchSortOptionList>((resolve) => {
      answer = resolve
    })
    const ask = vi.spyOn(siteOptions, 'sorting').mockReturnValue(late)
    vi.useFakeTimers({ toFake: ['setTimeout'] })
    const session = new SearchSession(['13'])
    session.start(typed('相机'))
    await vi.advanceTimersByTimeAsync(1600)
    vi.useRealTimers()
    await settled(session)
    expect(isSorted(prices(session))).toBe(false)
    answer({ default: 'price_asc', list: [{ label: '价格', type: 'click', value: 'price_asc', options: undefined }] })
    await waitUntil(() => isSorted(prices(session)) && prices(session).length > 3)
    ask.mockRestore()
  })

  test('asks once for the coupon that comes with a word', async () => {
    const [word = ''] = hotWords
    const session = await found(word)
    await waitUntil(() => Boolean(session.results?.coupon))
    market.faults = [{ path: '/Search/getUserSearchConfig', kind: 'error' }]
    session.start(typed(word))
    await waitUntil(() => Boolean(session.results?.coupon))
  })

  test('that is refused does not count as one that found nothing', async () => {
    market.faults = [{ path: paths.first, kind: 'refuse', message: '稍后再试' }]
    const session = await found('相机')
    expect(session.results?.list.failure).toBe('稍后再试')
    expect(market.statistics.flatMap(({ mt, ext }) => (ext === '相机' ? mt : []))).toEqual(['search'])
  })

  test('counts as one that found nothing where a host keeps silent, but not where a request is lost', async () => {
    market.faults = [{ path: paths.first, kind: 'error' }]
    await found('相机')
    const counted = market.statistics.flatMap(({ mt, ext }) => (ext === '相机' ? mt : []))
    expect(counted).toEqual(group === 'A' ? ['search'] : ['search', 'no_res'])
  })

  test('is counted again when it finds nothing and is repeated without a translation', async () => {
    const session = new SearchSession(['13'], { filters: { price: '900000000,' } })
    session.start(typed('相机'))
    await settled(session)
    expect(session.results?.list.isEmpty).toBe(true)
    const counted = market.statistics.flatMap(({ mt, ext }) => (ext === '相机' ? mt : []))
    expect(counted).toEqual(['search', 'no_res', 'search', 'no_res'])
  })

  test('as typed on the tab of one of several sites only turns its translation off, for some users', async () => {
    const session = await found('相机')
    const asked = () => [session.results?.query.original, session.results?.query.translate]
    session.show('13')
    session.searchAsTyped()
    expect(asked()).toEqual(group === 'A' ? [false, false] : [true, true])
    session.show('all')
    expect(asked()).toEqual([false, true])
    session.searchAsTyped()
    expect(asked()).toEqual([true, true])
    await settled(session)
  })

  test('keeps what is there when a later page fails, and goes on from there', async () => {
    const session = await found('相机')
    const list = session.results?.list
    market.faults = [{ path: paths.later, kind: 'refuse', message: '稍后再试', times: 1 }]
    await list?.more()
    expect([list?.items.length, list?.failure, list?.hasMore]).toEqual([20, '稍后再试', true])
    await list?.more()
    expect([list?.items.length, list?.failure]).toEqual([40, ''])
  })

  test('searches again with each choice, and the tags say what was asked', async () => {
    const session = await found('相机', ['13'])
    await session.refinement.filters.loadFields()
    session.refinement.sortBy('price_asc')
    session.refinement.narrow((filters) => filters.set({ price: '5000,60000' }))
    await settled(session)
    expect(prices(session).length).toBeGreaterThan(3)
    expect(isSorted(prices(session))).toBe(true)
    expect(Math.min(...prices(session))).toBeGreaterThanOrEqual(5000)
    expect(session.refinement.filters.tags.map(({ label }) => label)).toEqual(['5000-60000'])

    session.refinement.narrow((filters) => filters.remove(filters.tags[0]?.names ?? []))
    await settled(session)
    expect(Math.min(...prices(session))).toBeLessThan(5000)
    expect(session.results?.query.filters).toEqual({})
  })

  test('of one of several sites goes the road of all of them, and is counted among those', async () => {
    market.faults = [{ path: '/Search/getGoodsList', kind: 'refuse' }]
    const session = await found('相机')
    session.show('13')
    await settled(session)
    expect(prices(session)).toHaveLength(20)
    expect(market.statistics.flatMap(({ mt, ent }) => (mt === 'search' ? ent : []))).toEqual(['1', '1'])
    // Only if that site is searched alone are its kinds of goods kept apart.
    session.show('14')
    expect(session.results?.query.filters).toEqual({})
    await settled(session)
  })

  test('that a hot word of a site began stays with that site first, and each other tab begins as the user searches usually', async () => {
    const session = new SearchSession(sites, { siteId: '13' })
    session.start({ keyword: '相机', scene: { kind: 'searchMultipleHot', value: '相机' } })
    const scene = () => session.results?.query.scene.kind
    expect([scene(), session.places]).toEqual(['searchMultipleHot', ['13', 'all', '3', '9', '2']])
    session.changeSites(['3', '13'])
    expect([scene(), session.siteId, session.places]).toEqual(['searchMultipleHot', '13', ['13', 'all', '3']])
    session.turnTranslation(false)
    expect(session.results?.query.translate).toBe(false)
    session.show('all')
    expect([scene(), session.results?.query.translate]).toEqual(['searchMultiple', true])
    session.changeSites(['3', '9'])
    expect([session.siteId, session.places]).toEqual(['13', ['13', 'all', '3', '9']])
    session.refinement.sortBy('price_asc')
    session.changeSites(['9', '2'])
    expect([session.refinement.currentSort, session.places]).toEqual(['price_asc', ['13', 'all', '9', '2']])
    await settled(session)
  })

  test('for the word as it was typed is a search of its own, which only some users keep when they sort or refresh', async () => {
    const isKept = group === 'A'
    const asked = () => [session.results?.query.original, session.results?.query.userInput]
    const session = new SearchSession(['3'])
    session.start({ keyword: '相机', scene: { kind: 'searchSingleHot', value: '相机' }, userInput: true })
    expect(asked()).toEqual([false, true])
    session.searchAsTyped()
    expect([session.results?.query.scene.kind, ...asked()]).toEqual(['searchSingle', true, false])
    session.refinement.sortBy('price_asc')
    expect(asked()).toEqual([isKept, false])
    session.searchAsTyped()
    await session.results?.refresh()
    expect(asked()).toEqual([isKept, false])
    session.turnTranslation(true)
    expect(asked()).toEqual([false, false])
    await settled(session)
  })

  test('shows one advert among the goods of some words, however far it goes', async () => {
    const adverts = ({ results }: SearchSession) => results?.list.items.filter(({ type }) => type === 'ad').length
    const session = await found('抹茶')
    await session.results?.list.more()
    expect([adverts(session), adverts(await found('相机'))]).toEqual([1, 0])
  })

  test('is told why a word finds nothing', async () => {
    const session = await found('象牙 相机')
    expect([session.results?.refusal, session.results?.translated]).toEqual(['sensitive', '象牙 カメラ'])
    if (group === 'A') expect(feedback.toast?.text).toBe('搜索关键字包含敏感词')
    session.start(typed('相机'))
    await settled(session)
    expect(session.results?.refusal).toBeUndefined()
    expect(prices(session)).toHaveLength(20)
  })
})

test.each([
  ['the translated word', true, 'カメラ'],
  ['the typed word, where only that finds goods', false, '相机'],
])('later pages are counted for %s', async (_, findsTranslated, word) => {
  start('A')
  const goods = [searchResultItem({ pid: '1' })]
  const read = vi.spyOn(SearchByRequest.prototype, 'read').mockImplementation(async ({ translate }) => ({
    list: translate && !findsTranslated ? [] : goods,
    translate: translate ? 'カメラ' : '',
    hasMore: true,
    next: {},
    syncFilter: {},
  }))
  onTestFinished(() => read.mockRestore())
  const session = new SearchSession(['13', '3'], { siteId: '13' })
  session.start(typed('相机'))
  await settled(session)
  await session.results?.list.more()
  expect(read.mock.lastCall?.[0].paySource).toBe(`search:multiple:${word}`)
})

describe('over sockets', () => {
  beforeEach(() => start('B'))

  test('a host that keeps silent is not taken for one that found nothing', async () => {
    vi.useFakeTimers()
    market.faults = [{ path: '/search/search', kind: 'drop' }]
    const session = new SearchSession(sites)
    session.start(typed('相机'))
    await vi.advanceTimersByTimeAsync(10_100)
    vi.useRealTimers()
    expect(session.results?.list.failure).toBe('搜索超时，请重试')
    expect(session.results?.list.hasLoaded).toBe(false)
  })

  test('a list goes on although its connection broke', async () => {
    const session = new SearchSession(sites)
    session.start(typed('相机'))
    await settled(session)
    market.faults = [{ path: '/search/more', kind: 'error', times: 1 }]
    await session.results?.list.more()
    expect(session.results?.list.failure).not.toBe('')
    await session.results?.list.more()
    expect(prices(session)).toHaveLength(40)
  })

  test('a shop that is found late shows with the next page of goods', async () => {
    market.faults = [{ path: '/Search/getRecommendShop', kind: 'slow', milliseconds: 600, times: 1 }]
    const session = new SearchSession(['4'])
    session.start(typed('铁壶'))
    await settled(session)
    expect(session.results?.shop).toBeUndefined()
    await new Promise((resolve) => setTimeout(resolve, 600))
    await session.results?.list.more()
    expect(session.results?.shop).toBeDefined()
  })

  test('a site that is one of several names no shop', async () => {
    const session = new SearchSession(['4', '13'], { siteId: '4' })
    session.start(typed('铁壶'))
    await settled(session)
    expect(session.results?.shop).toBeUndefined()
  })

  test('a blocked shop leaves the results with its goods', async () => {
    const session = new SearchSession(['4'])
    session.start(typed('铁壶'))
    await waitUntil(() => Boolean(session.results?.shop && session.results.list.hasLoaded))
    const { results } = session
    const { org_seller_id = '', site_id = '' } = results?.shop ?? {}
    const stop = results && onBlocked(results.leaveOut)
    appEvents.publish('blocked', { org_seller_id, site_id })
    await Promise.resolve()
    stop?.()
    expect(results?.shop).toBeUndefined()
    expect(results?.list.items.filter((goods) => goods.org_seller_id === org_seller_id)).toEqual([])
  })

  test('a quick filter and the field of the filter sheet are one choice', async () => {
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

  test('what is changed on the filter sheet counts once it is confirmed, and the tags say it', async () => {
    const { refinement } = new SearchSession(['13'])
    const { filters } = refinement
    const draft = filters.draft()
    await draft.loadFields()
    draft.set({ price: ',5000', price_type: '2', without: ' ' })
    expect(filters.values).toEqual({})
    refinement.narrow(({ replace }) => replace(draft))
    expect(filters.values).toEqual({ price: ',5000', price_type: '2' })
    expect(filters.tags.map(({ label }) => label)).toEqual(['一口价 5000以下'])
  })

  test('a link searches by all that it names, also by options that the site leaves out of its lists', async () => {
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

  test('a branch of the category tree is asked for with all that it lies in', async () => {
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
