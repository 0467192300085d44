import { beforeEach, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { SearchByPicture } from '~/api/search/byPicture'
import { searchResultItem } from '~/api/search/goods'
import { appParts } from '~/navigation/appParts'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { siteOptions } from '~/stores/search/siteOptions'
import { siteConfig } from '~backend/catalogue/siteConfig'
import type { Market } from '~backend/market'
import { drawPicture } from '~backend/pictures/index'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { markFoundByPicture, takeFoundByPicture } from '../foundByPicture'
import { areaOfBox } from './detectedObjects'
import { PictureSearch } from './PictureSearch'

const { chosen } = vi.hoisted(() => ({ chosen: {} as { photo?: File; former?: string } }))
vi.mock('~/ui/photo/openers', () => ({
  pickPhotoFromCameraOrAlbum: async (options: { extraItems: { act: () => unknown }[] }) =>
    chosen.former ? void options.extraItems[0]?.act() : chosen.photo,
  cropImage: async ({ photo }: { photo: File }) => photo,
}))
vi.mock(import('../linkedGoods'), () => ({ findLinkedGoods: async (link: string) => ({ link }), openLinkedGoods: vi.fn() }))
vi.mock('../openers', () => ({ showPictureHistorySheet: async () => chosen.former }))
// Pictures can only be cut in a browser.
vi.mock('~/ui/photo/editing/redraw', () => ({ redrawPhoto: async (photo: File) => photo }))

const photoOf = async (name: string) => {
  const { body } = (await drawPicture(name)) as { body: Uint8Array<ArrayBuffer> }
  return new File([body], `${name}.webp`, { type: 'image/webp' })
}
const camera = 'cam_silver'
const watch = 'w_seiko'

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
  remoteConfig.config = parseRemoteAppConfig({ ...siteConfig, index_bottom: {} })
  chosen.former = undefined
  appParts.signIn = async () => undefined
  vi.restoreAllMocks()
  vi.stubGlobal('createImageBitmap', async () => ({ width: 400, height: 400, close() {} }))
  return pictureHistory.remove(pictureHistory.keys)
})

async function searchWith(name: string) {
  chosen.photo = await photoOf(name)
  const search = new PictureSearch({}, () => {})
  await search.choose()
  return search
}
const settled = (search: PictureSearch) => waitUntil(() => search.results?.list.isLoading === false)
const counted = ({ results }: PictureSearch, code: string) =>
  results?.list.items.slice(0, 5).filter(({ pimg }) => pimg.includes(`/${code}`)).length

test('a picture search can find one object on it, another, or all again', async () => {
  const search = await searchWith(`${camera}-${watch}-studio`)
  await waitUntil(() => search.objects.length === 2)
  expect(counted(search, camera)).toBe(5)
  search.searchFor(search.objects[1])
  await settled(search)
  expect(counted(search, camera)).toBe(0)
  expect(search.objects).toHaveLength(2)
  search.searchFor()
  await settled(search)
  expect(counted(search, camera)).toBe(5)
})

test('a word added to a picture leaves out things of which it is untrue', async () => {
  const search = await searchWith(`${camera}-studio`)
  search.input.setText('黑色')
  search.searchFor()
  await settled(search)
  expect([counted(search, camera), counted(search, 'cam_black')]).toEqual([0, 5])
})

test('a picture search can be limited to one site and sorted by price', async () => {
  const search = await searchWith(`${camera}-studio`)
  search.searchIn('13')
  await settled(search)
  const sites = () => new Set(search.results?.list.items.map(({ site_id }) => site_id))
  expect(sites()).toEqual(new Set(['13']))
  expect(search.refinement.sortOptions.list.map(({ label }) => label)).toEqual(['推荐', '人气', '最新', '价格'])
  search.refinement.sortBy('price_asc')
  await settled(search)
  const prices = search.results?.list.items.map(({ price_jp }) => Number(price_jp.replaceAll(',', ''))) ?? []
  expect(prices).toEqual(prices.toSorted((a, b) => a - b))
  expect(prices.length).toBeGreaterThan(1)
})

test('a picture search of a site starts with the default order of the site', async () => {
  const search = await searchWith(`${camera}-studio`)
  const sorting = await siteOptions.sorting('13', true)
  vi.spyOn(siteOptions, 'sorting').mockResolvedValue({ ...sorting, default: 'price_asc' })
  search.searchIn('13')
  await settled(search)
  const prices = search.results?.list.items.map(({ price_jp }) => Number(price_jp.replaceAll(',', ''))) ?? []
  expect(prices).toEqual(prices.toSorted((a, b) => a - b))
})

test.each(['choose', 'cropAgain'] as const)(
  'after the session has ended, declining to sign in closes the picture search: %s',
  async (takePicture) => {
    chosen.photo = await photoOf(`${camera}-studio`)
    const leave = vi.fn()
    const search = new PictureSearch({}, leave)
    await search.choose()
    const { picture } = search
    remoteConfig.config = parseRemoteAppConfig({ ...siteConfig, index_bottom: {}, login: { search: 2 } })
    await search[takePicture]()
    expect(leave).toHaveBeenCalledOnce()
    expect(search.picture).toBe(picture)
  },
)

test("opening a shop's item from a picture search marks it as found by picture", async () => {
  const search = new PictureSearch({}, () => {})
  await search.open(searchResultItem({ action: 'https://shop.example.jp/1' }))
  expect(takeFoundByPicture()).toBe(true)
})

test('closing a picture search removes the mark "found by picture"', () => {
  markFoundByPicture()
  new PictureSearch({}, () => {}).dispose()
  expect(takeFoundByPicture()).toBe(false)
})

test('an earlier picture that the back end lost is sent again, and listed once', async () => {
  const first = await searchWith(`${camera}-studio`)
  await settled(first)
  const [former] = pictureHistory.keys
  market.uploads.clear()
  chosen.former = former
  const search = new PictureSearch({}, () => {})
  await search.choose()
  await waitUntil(() => Boolean(search.results?.list.hasLoaded))
  expect(counted(search, camera)).toBe(5)
  expect(pictureHistory.keys).toHaveLength(1)
  expect(pictureHistory.keys).not.toContain(former)
})

test("a picture that isn't allowed finds nothing, and the page says why", async () => {
  const search = await searchWith('1f52a-studio')
  await settled(search)
  expect(search.results).toMatchObject({ isImproper: true, list: { isEmpty: true } })
})

test('an improper verdict on a later page only ends the list', async () => {
  const search = await searchWith(`${camera}-studio`)
  await settled(search)
  const { results } = search
  vi.spyOn(SearchByPicture.prototype, 'fetchPage').mockResolvedValue({
    list: [],
    hasMore: false,
    next: { page: 3, meaning: { id: '', keyword: '', name_jp: '', name_en: '' } },
    boxes: [],
    verdict: 'improper',
  })
  await results?.list.loadMore()
  expect([results?.isImproper, results?.list.isEmpty]).toEqual([false, false])
})

test('choosing another picture searches for it while the first is still being sent', async () => {
  market.faults = [
    { path: '/upload', kind: 'slow', milliseconds: 200, times: 1 },
    { path: '/search/lens', kind: 'slow', milliseconds: 400, times: 1 },
  ]
  const search = await searchWith(`${watch}-studio`)
  chosen.photo = await photoOf(`${camera}-studio`)
  await search.choose()
  await settled(search)
  expect(search.results?.list.failure).toBe('')
  expect(counted(search, camera)).toBe(5)
})

test('after a failed upload, refreshing sends the picture again', async () => {
  market.faults = [{ path: '/upload', kind: 'error', times: 1 }]
  const search = await searchWith(`${camera}-studio`)
  await settled(search)
  expect(search.results?.list.failure).not.toBe('')
  await search.results?.list.refresh()
  expect(counted(search, camera)).toBe(5)
})

test.each([
  ['in the middle', [0.5, 0.5, 0.2, 0.4], { x: 400, y: 150, width: 200, height: 200 }],
  ['over the whole picture', [0.5, 0.5, 1, 1], { x: 0, y: 0, width: 1000, height: 500 }],
  ['over the edge', [0.9, 0.1, 0.4, 0.4], { x: 700, y: 0, width: 300, height: 150 }],
  ['outside the picture', [2, 2, 0, 0], { x: 999, y: 499, width: 1, height: 1 }],
] as const)('cropping a box %s stays within the picture', (_, box, area) => {
  expect(areaOfBox([...box], { width: 1000, height: 500 })).toEqual(area)
})
