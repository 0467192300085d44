import { beforeEach, expect, test, vi } from 'vitest'
import { siteEntry, siteGetConfigList } from '~/api/sellers/sites'
import { openFreePurchaseLinkPage } from '~/features/freebuy/openers'
import { appParts } from '~/navigation/appParts'
import { siteList } from '~/stores/config/siteList'
import { takeToast } from '~/ui/feedback/testing'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { openAnySite, Sites } from './Sites'

const opened = vi.fn(async () => true)
const openWebPage = vi.hoisted(() => vi.fn())
vi.mock('~/features/freebuy/openers', () => ({ openFreePurchaseLinkPage: vi.fn() }))
vi.mock('../openers', () => ({ showFreeSiteGuide: async () => true }))
vi.mock(import('~/features/web/openers'), async (original) => ({ ...(await original()), openWebPage }))

beforeEach(() => {
  startMockBackEnd()
  vi.clearAllMocks()
  appParts.openLink = opened
})

const shop = siteEntry({ id: '1', site_id: '1', site_name: '店' })

test('tapping a site opens its link or website, which is then no longer new', async () => {
  await openAnySite({ site_id: '2', site_name: '日亚', icon: '', action: 'vo://mall/site?site_id=2' })
  expect(opened).toHaveBeenCalledWith('vo://mall/site?site_id=2', {})
  await openAnySite({ site_id: '2', site_name: '日亚', icon: '', action: '' })
  expect(opened).toHaveBeenCalledTimes(1)

  const web_domain = 'https://shop.example/'
  expect(siteList.isNew(web_domain)).toBe(true)
  await openAnySite({ ...shop, web_domain })
  expect([openWebPage.mock.calls, siteList.isNew(web_domain)]).toEqual([[[{ url: web_domain, inApp: true }]], false])
})

test('the guide to a shop without a website opens 悦拾购 with all sites', async () => {
  const config = await siteList.load()
  await openAnySite({ ...shop, web_domain: '' })
  expect(vi.mocked(openFreePurchaseLinkPage).mock.calls).toEqual([[{ sites: config }]])
})

test('a shop whose URL lacks https:// opens, too', async () => {
  await openAnySite({ ...shop, web_domain: 'shop.example' })
  expect(openWebPage.mock.calls).toEqual([[{ url: 'https://shop.example', inApp: true }]])
})

test('a site whose URL is a script opens nothing, and says so', async () => {
  await openAnySite({ ...shop, web_domain: 'javascript:alert(1)' })
  expect(openWebPage).not.toHaveBeenCalled()
  expect(takeToast()).toBe('源站链接不是有效的链接')
})

test('if reloading the sites is refused, they stay, and the reason appears', async () => {
  const market = startMockBackEnd()
  const sites = new Sites()
  sites.visit()
  await waitUntil(() => sites.config.value !== undefined)
  market.faults = [{ path: '/Site/getConfigList', kind: 'refuse', message: '系统繁忙' }]
  sites.visit()
  await waitUntil(() => sites.config.request.isStale)
  await vi.waitFor(() => expect(takeToast()).toBe('系统繁忙'))
  expect(sites.config.value?.direct_site.length).toBeGreaterThan(0)
})

test.each([
  ['nothing', {}],
  ['values of the wrong type', { direct_site: {}, free_purchase_site: 'a', used_site: null, top_ad_list: 3 }],
  ['groups without sites', { direct_site: [null, { id: 1 }], used_site: [[], 5] }],
])('a configuration of sites with %s is read as empty', async (_, data) => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data }))
  const config = await siteGetConfigList({ version: '2' })
  expect([config.used_site, config.top_ad_list, config.free_purchase_site]).toEqual([[], [], []])
  expect(config.direct_site.flatMap(({ site_list }) => site_list)).toEqual([])
})
