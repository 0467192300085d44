import { observable } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { delay } from '~/device/clock'
import { signIn } from '~/features/signin/signIn'
import { appParts } from '~/navigation/appParts'
import { Layer, layers } from '~/navigation/layers'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { showStartupPopups } from './startupPopups'
import { isReminderDue } from './upgradeReminder'

// Only a browser can load pictures and render popups.
const loadPictures = vi.hoisted(() => vi.fn<(...urls: string[]) => Promise<unknown>>())
vi.mock('~/ui/picture/loadPictures', () => ({ loadPictures }))
vi.mock(import('~/features/home/HomeTab'), () => ({ hasCards: () => hasCards.get() }))
vi.mock('./PopupAd', () => ({ default: () => null }))
vi.mock('~/features/upgrade/UpgradeDialog', () => ({ default: () => null }))

const hasCards = observable.box(true)

let market: Market
const opened: unknown[] = []

beforeEach(() => {
  loadPictures.mockReset().mockResolvedValue([])
  market = startMockBackEnd()
  userStore.logOutLocally()
  opened.length = 0
  appParts.openLink = async (link) => opened.push(link) > 0
})

function configure(config: object) {
  remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, ...config })
  remoteConfig.owner = userStore.currentUserId
}

async function answerNext(answer?: unknown, meanwhile = async () => {}) {
  const topBefore = layers.top
  const layer = await vi.waitUntil(() => layers.top !== topBefore && layers.top)
  await meanwhile()
  layer.close(answer)
  // The test renders no pages, so it removes the popup itself.
  layers.remove(layer)
}

/** The reported events of the advert: their numbers, each with the advert's stage. */
const reported = () => market.statistics.filter(({ ns }) => ns === 'popup').map(({ mt, pos }) => (pos ? `${mt}/${pos}` : mt))

test.each([
  ['an upgrade reminder is due two days after the last one', { upgrade: 1 }, 2, true],
  ['an upgrade reminder is not due the day after the last one', { upgrade: 1 }, 1, false],
  ['an upgrade reminder is due if the last one is in the future', { upgrade: 1 }, -300, true],
  ['an upgrade reminder is not due before the configured day', { upgrade: 1, expire_days: 7 }, 6, false],
  ['a forced upgrade reminder is always due', { upgrade: 1, pop_level: 2 }, 0, true],
  ['an upgrade reminder of level 0 is never due', { upgrade: 1, pop_level: 0 }, 99, false],
  ['an upgrade reminder of an unknown level is due after two days', { upgrade: '1', pop_level: 7 }, 2, true],
  ['no upgrade reminder is due without a new version', { upgrade: 0, pop_level: 2 }, 99, false],
])('%s', (_, app_upgrade, daysSince, isDue) => {
  configure({ app_upgrade })
  const upgrade = remoteConfig.config?.app_upgrade
  expect(upgrade && isReminderDue(upgrade, 20_000, 20_000 - daysSince)).toBe(isDue)
})

const gift = { id: '9', type: 2, img2: '/given.png', coupon_id: 'welcome-back', action: 'vo://mall/coupon_list' }

test('a signed-in user who taps a coupon advert gets the coupon at once', async () => {
  await signIn('13800000001', '8888')
  await personalCenter.refresh()
  const couponCount = () => personalCenter.value?.coupon_info.coupon_count
  const couponsBefore = couponCount() ?? 0
  configure({ pop_ad: { ...gift, detail: {}, img: '/gift.png' } })
  const popups = showStartupPopups()
  await answerNext({ action: '' })
  await answerNext({ action: '' })
  await popups
  expect(reported()).toEqual(['1/1', '5/1', '1/2'])
  expect(opened).toEqual(['vo://mall/coupon_list'])
  await vi.waitFor(() => expect(couponCount()).toBe(couponsBefore + 1))
})

test('a refused coupon shows the reason, and no second picture', async () => {
  await signIn('13800000001', '8888')
  configure({ pop_ad: { ...gift, coupon_id: 'none', img: '/gift.png' } })
  const popups = showStartupPopups()
  await answerNext({ action: '' })
  await popups
  expect(takeToast()).toBe('优惠券已下架')
  expect(reported()).toEqual(['1/1', '5/1'])
})

test.each([
  ['an advert with a link', { type: 1, action: 'vo://mall/main' }, '', ['1', '4'], ['vo://mall/main']],
  ['an option of an advert', { type: 4, action: 'vo://mall/main' }, 'vo://mall/cart', ['1', '11'], ['vo://mall/cart']],
  ['a new level', { type: 12, img: '', detail: { new_level: 2 } }, '', ['1', '3'], []],
  ['an advert of an unknown type', { type: 5, action: 'vo://mall/main' }, '', ['1'], []],
  ['a new level without details', { type: 12 }, '', ['1', '3'], []],
])('a tap on %s reports its events and opens only its own link', async (_, ad, action, events, links) => {
  configure({ pop_ad: { id: '1', img: '/ad.png', ...ad } })
  const popups = showStartupPopups()
  await answerNext({ action })
  await popups
  expect([reported(), opened]).toEqual([events, links])
})

test('closing an advert opens nothing else, even after a return to the app', async () => {
  configure({ pop_ad: { id: '1', type: 3, img: '/ad.png', action: 'vo://mall/main' }, new_goods_pop: { unread_total: 3 } })
  const popups = showStartupPopups()
  await answerNext(undefined, showStartupPopups)
  await popups
  expect([reported(), opened]).toEqual([['1/1', '2/1'], []])
  expect(layers.depth).toBe(0)
})

test('an advert waits while a page is open, and then shows over the tabs', async () => {
  let arrive = (_: unknown) => {}
  loadPictures.mockReturnValue(new Promise((resolve) => (arrive = resolve)))
  configure({ pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  const [root, form] = [new Layer('page', () => {}), new Layer('page', () => {})]
  layers.push(root)
  const popups = showStartupPopups()
  await delay(5)
  layers.push(form)
  arrive([])
  await delay(40)
  expect([layers.top === form, reported()]).toEqual([true, []])
  layers.remove(form)
  await answerNext()
  await popups
  expect(reported()).toEqual(['1', '2'])
  layers.remove(root)
})

test('an advert whose picture cannot be loaded never shows', async () => {
  loadPictures.mockRejectedValue(new Error('no picture'))
  configure({ pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  await showStartupPopups()
  expect(reported()).toEqual([])
})

test('popups that still wait are replaced by those of the next return', async () => {
  const pop_ad = { id: '1', type: 1, img: '/ad.png' }
  configure({ pop_ad })
  const [root, form] = [new Layer('page', () => {}), new Layer('page', () => {})]
  layers.push(root)
  layers.push(form)
  const popups = showStartupPopups()
  await delay(20)
  configure({ pop_ad, app_upgrade: { upgrade: 1 } })
  const again = showStartupPopups()
  await popups
  await delay(20)
  expect(layers.top === form).toBe(true)
  layers.remove(form)
  await answerNext()
  expect(reported()).toEqual([])
  await answerNext()
  await again
  expect(reported()).toEqual(['1', '2'])
  layers.remove(root)
})

test('a forced upgrade shows at each return, and no advert shows twice', async () => {
  const forced = { app_upgrade: { upgrade: 1, pop_level: 2 } }
  configure({ ...forced, pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  const [root, download] = [new Layer('page', () => {}), new Layer('page', () => {})]
  layers.push(root)
  const popups = [showStartupPopups()]
  const returnToApp = async () => void popups.push(showStartupPopups())
  await answerNext()
  // The advert shows when the user comes back, and they close it.
  await answerNext(undefined, returnToApp)
  await answerNext()
  await Promise.all(popups)
  expect(reported()).toEqual(['1', '2'])

  await returnToApp()
  await answerNext()
  // The advert is still waiting behind a page when the user comes back to the app. By then the service has withdrawn it.
  layers.push(download)
  await delay(20)
  configure(forced)
  await returnToApp()
  layers.remove(download)
  await answerNext()
  await Promise.all(popups)
  expect(reported()).toEqual(['1', '2'])
  layers.remove(root)
})

test('until the home page has cards, a new version is offered, but adverts wait', async () => {
  hasCards.set(false)
  configure({ app_upgrade: { upgrade: 1, pop_level: 2 }, pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  const popups = showStartupPopups()
  await answerNext()
  await delay(40)
  expect(reported()).toEqual([])
  hasCards.set(true)
  await answerNext()
  await popups
  expect(reported()).toEqual(['1', '2'])
})

test('each user of the phone is reminded of new items once', async () => {
  for (const uid of [1, 2]) {
    userStore.storeUserId({ uid })
    configure({ new_goods_pop: { unread_total: 3 } })
    const popups = showStartupPopups()
    await answerNext()
    await popups
    // The app looks for reminders again, and must show none. If it did, the test would wait for that dialog.
    await showStartupPopups()
  }
})

test.each([
  ['of the last visit', undefined],
  ['of a user who has signed out', '7'],
])('the adverts in the configuration %s are not shown', async (_, owner) => {
  configure({ pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  remoteConfig.owner = owner
  const popups = showStartupPopups()
  await delay(20)
  configure({})
  await popups
  expect(reported()).toEqual([])
})
