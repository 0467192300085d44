import type { Socket } from 'socket.io-client'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { foreground } from '~/device/foreground'
import type { Market } from '~backend/market'
import { drawPicture } from '~backend/pictures'
import { startMockBackEnd } from '~backend/testing'
import { aiSettings } from '../client/sockets'
import { aiSearchUploadImage } from '../content/upload'
import { freePurchaseParseGoodsByUrl } from '../freebuy/freePurchase'
import { SearchByPicture } from './byPicture'
import { SearchByRequest } from './byRequest'
import { SearchBySocket } from './bySocket'
import type { SearchResultPage } from './goods'
import { type SearchQuery, type SearchTransport, sensitiveWordCodes } from './transport'

const queryWith = (more: Partial<SearchQuery> = {}): SearchQuery => ({
  keyword: '相机',
  siteIds: ['3', '13', '9', '2'],
  isTogether: more.siteIds?.length !== 1,
  sort: '',
  filters: {},
  translate: true,
  original: false,
  userInput: true,
  paySource: '',
  paidOrders: 0,
  ...more,
})
const pids = (...pages: SearchResultPage[]) => pages.flatMap(({ list }) => list.map(({ pid }) => pid))
const price = ({ price_jp }: { price_jp: string }) => Number(price_jp.replaceAll(',', ''))

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

describe.each([
  ['by request', () => new SearchByRequest(false)],
  ['by socket', () => new SearchBySocket()],
])('a search %s', (_, open: () => SearchTransport) => {
  test.each(['相机', 'カメラ', 'nikon', '复古胶片相机', '奥特曼', '腕時計', '高达'])(
    'finds more than one page for %s, without repeated items',
    async (keyword) => {
      const transport = open()
      const first = await transport.fetchPage(queryWith({ keyword }))
      const second = await transport.fetchPage(queryWith({ keyword }), first.next)
      expect(first.list).toHaveLength(20)
      expect(second.list.length).toBeGreaterThan(3)
      expect(new Set(pids(first, second)).size).toBe(pids(first, second).length)
    },
  )

  test('finds nothing for an unknown word', async () => {
    expect(await open().fetchPage(queryWith({ keyword: '没听说过的词' }))).toMatchObject({ list: [], hasMore: false })
  })

  test.each([{}, { siteIds: ['3'] }])('says whether it found only similar items, on %o', async (sites) => {
    const found = await Promise.all(['海贼王 手办', '手办'].map((keyword) => open().fetchPage(queryWith({ keyword, ...sites }))))
    expect(found.map(({ isSimilar, list }) => isSimilar && list.length > 0)).toEqual([true, false])
  })

  test('reads all pages of one site, sorted and filtered', async () => {
    const query = queryWith({ siteIds: ['13'], sort: 'price_asc', filters: { price: '3000,20000', sell_type: 'AUCTION' } })
    const transport = open()
    const found = []
    for (let page = await transport.fetchPage(query); ; page = await transport.fetchPage(query, page.next)) {
      found.push(...page.list)
      if (!page.hasMore) break
    }
    expect(found.length).toBeGreaterThan(5)
    const prices = found.map(price)
    expect(prices).toEqual([...prices].sort((a, b) => a - b))
    expect(prices[0]).toBeGreaterThanOrEqual(3000)
    expect(prices.at(-1)).toBeLessThanOrEqual(20_000)
    expect(new Set(found.map(({ site_id }) => site_id))).toEqual(new Set(['13']))
  })

  test('returns the translated keyword, unless it searches for the original one', async () => {
    expect((await open().fetchPage(queryWith())).translate).toBe('カメラ')
    expect((await open().fetchPage(queryWith({ original: true }))).translate).toBe('')
  })

  test.each([[['3']], [['3', '13']]])('is refused for a word that is not allowed, on sites %s', async (siteIds) => {
    const refusal = open().fetchPage(queryWith({ keyword: '象牙', siteIds }))
    await expect(refusal).rejects.toMatchObject({ code: expect.toSatisfy((code) => sensitiveWordCodes.includes(code)) })
  })
})

test('a new search cancels a pending one and gets its own results', async () => {
  market.faults = [{ path: '/search/search', kind: 'slow', milliseconds: 50, times: 1 }]
  const transport = new SearchBySocket()
  const old = transport.fetchPage(queryWith({ keyword: '吉他' }))
  await delay(10)
  const found = transport.fetchPage(queryWith({ keyword: '钢笔' }))
  await expect(old).rejects.toThrow('已取消')
  expect((await found).translate).toBe('万年筆')
})

test('a lost connection fails the search, and the next one opens a new connection', async () => {
  market.faults = [{ path: '/search/search', kind: 'error', times: 1 }]
  const transport = new SearchBySocket()
  await expect(transport.fetchPage(queryWith())).rejects.toThrow('网络请求失败')
  expect((await transport.fetchPage(queryWith())).list).toHaveLength(20)
})

test('results continue although the connection broke while the phone slept', async () => {
  const connect = vi.spyOn(aiSettings, 'connect')
  const transport = new SearchBySocket()
  const { next } = await transport.fetchPage(queryWith())
  const socket: Socket = await connect.mock.results[0]?.value
  socket.emit = () => socket
  foreground.returns++
  expect((await transport.fetchPage(queryWith(), next)).list.length).toBeGreaterThan(3)
})

test('an item that a picture finds in an outside shop exists at its URL', async () => {
  const photo = (await drawPicture('kyusu-oak')) as { body: Uint8Array<ArrayBuffer> }
  const picture = await aiSearchUploadImage(new File([photo.body], 'photo.webp', { type: 'image/webp' }))
  const { list } = await new SearchByPicture().fetchPage({ picture, keyword: '', siteIds: ['4'], sort: '', filters: {} })
  const found = list.find(({ free_buy }) => free_buy)
  const parsed = await freePurchaseParseGoodsByUrl({ url: found?.action ?? '' })
  expect(parsed?.goods_detail?.pname).toBe(found?.pname)
})

test('a picture of an item finds similar items, on more than one page', async () => {
  const [camera] = (await new SearchBySocket().fetchPage(queryWith({ keyword: '胶片相机' }))).list
  const photo = (await drawPicture(camera?.pimg.match(/([\w-]+)\.webp/)?.[1] ?? '')) as { body: Uint8Array<ArrayBuffer> }
  const picture = await aiSearchUploadImage(new File([photo.body], 'photo.webp', { type: 'image/webp' }))
  const query = { picture, keyword: '', siteIds: ['3', '13', '9', '2'], sort: '', filters: {} }
  const search = new SearchByPicture()
  const first = await search.fetchPage(query)
  const second = await search.fetchPage(query, first.next)
  expect(first.boxes[0]).toHaveLength(4)
  expect(first.next.meaning.keyword).not.toBe('')
  const cameras = first.list.filter(({ pimg }) => /cam_/.test(pimg))
  expect(cameras.length).toBeGreaterThan(10)
  expect(second.list.length).toBeGreaterThan(0)
})

test('a search by picture keeps long ids whole and ignores an empty exact match', async () => {
  const responses = ['{"code":1003,"exact_goods":null}', '{"code":0,"data":[{"pid":1234567890123456789}]}']
  const listeners: Record<string, (text: string) => void> = {}
  const host = {
    on(event: string, listen: (text: string) => void) {
      listeners[event] = listen
      return host
    },
    off: () => host,
    emit: (event: string) => {
      if (event === 'lens') for (const text of responses) listeners.result?.(text)
    },
  }
  vi.spyOn(aiSettings, 'connect').mockResolvedValueOnce(host as unknown as Socket)
  const { list } = await new SearchByPicture().fetchPage({ picture: 'key', keyword: '', siteIds: ['4'], sort: '', filters: {} })
  expect(list.map(({ pid }) => pid)).toEqual(['1234567890123456789'])
})
