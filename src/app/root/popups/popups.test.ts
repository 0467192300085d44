import { observable } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { signIn } from '~/features/signin/signIn'
import { Layer, layers } from '~/navigation/layers'
import { linkSettings } from '~/navigation/links'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { feedback } from '~/ui/feedback/feedback'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { showStartupPopups } from './startupPopups'
import { isReminderDue } from './upgradeReminder'

// Pictures can only be loaded in a browser, as the pop-ups can only be drawn there.
const loadPictures = vi.hoisted(() => vi.fn<(...addresses: string[]) => Promise<unknown>>())
vi.mock('~/ui/picture/loadPictures', () => ({ loadPictures }))
vi.mock('~/features/home/HomeTab', () => ({ hasCards: () => hasCards.get() }))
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
  linkSettings.open = async (link) => opened.push(link) > 0
})

function configure(config: object) {
  remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, ...config })
  remoteConfig.owner = userStore.currentUserId
}

/** Waits for the next pop-up, and closes it with an answer. */
async function answerNext(answer?: unknown, meanwhile = async () => {}) {
  const before = layers.top
  const layer = await vi.waitUntil(() => layers.top !== before && layers.top)
  await meanwhile()
  layer.close(answer)
  // The test draws no pages, so it removes the pop-up by itself.
  layers.remove(layer)
}

/** The events of the advert that were reported: their numbers, each with the advert's stage. */
const told = () => market.statistics.filter(({ ns }) => ns === 'popup').map(({ mt, pos }) => (pos ? `${mt}/${pos}` : mt))

test.each([
  ['two days after the last time', { upgrade: 1 }, 2, true],
  ['but not the day after', { upgrade: 1 }, 1, false],
  ['where the last time lies in the future', { upgrade: 1 }, -300, true],
  ['as rarely as the service wishes', { upgrade: 1, expire_days: 7 }, 6, false],
  ['each time when it is forced', { upgrade: 1, pop_level: 2 }, 0, true],
  ['not at all', { upgrade: 1, pop_level: 0 }, 99, false],
  ['as usual for a level that nobody knows', { upgrade: '1', pop_level: 7 }, 2, true],
  ['never without a new version', { upgrade: 0, pop_level: 2 }, 99, false],
])('reminds of a new version %s', (_, app_upgrade, daysSince, isDue) => {
  configure({ app_upgrade })
  const upgrade = remoteConfig.config?.app_upgrade
  expect(upgrade && isReminderDue(upgrade, 20_000, 20_000 - daysSince)).toBe(isDue)
})

const gift = { id: '9', type: 2, img2: '/given.png', coupon_id: 'welcome-back', action: 'vo://mall/coupon_list' }

test('a coupon is given at once to whoever is signed in, and the second picture leads to it', async () => {
  await signIn('13800000001', '8888')
  await personalCenter.refresh()
  const couponCount = () => personalCenter.value?.coupon_info.coupon_count
  const before = couponCount() ?? 0
  configure({ pop_ad: { ...gift, detail: {}, img: '/gift.png' } })
  const shown = showStartupPopups()
  await answerNext({ action: '' })
  await answerNext({ action: '' })
  await shown
  expect(told()).toEqual(['1/1', '5/1', '1/2'])
  expect(opened).toEqual(['vo://mall/coupon_list'])
  await vi.waitFor(() => expect(couponCount()).toBe(before + 1))
})

test('a coupon that the back end refuses shows why, and no second picture', async () => {
  await signIn('13800000001', '8888')
  configure({ pop_ad: { ...gift, coupon_id: 'none', img: '/gift.png' } })
  const shown = showStartupPopups()
  await answerNext({ action: '' })
  await shown
  expect(feedback.toast?.text).toBe('优惠券已下架')
  expect(told()).toEqual(['1/1', '5/1'])
})

test.each([
  ['a picture with a link', { type: 1, action: 'vo://mall/main' }, '', ['1', '4'], ['vo://mall/main']],
  ['options', { type: 4, action: 'vo://mall/main' }, 'vo://mall/cart', ['1', '11'], ['vo://mall/cart']],
  ['a new level', { type: 12, img: '', detail: { new_level: 2 } }, '', ['1', '3'], []],
  ['an advert of an unknown type', { type: 5, action: 'vo://mall/main' }, '', ['1'], []],
  ['a new level of which nothing is told', { type: 12 }, '', ['1', '3'], []],
])('a tap on %s opens what it promises', async (_, ad, action, events, links) => {
  configure({ pop_ad: { id: '1', img: '/ad.png', ...ad } })
  const shown = showStartupPopups()
  await answerNext({ action })
  await shown
  expect([told(), opened]).toEqual([events, links])
})

test('whoever closes an advert is left alone, also when they come back before that', async () => {
  configure({ pop_ad: { id: '1', type: 3, img: '/ad.png', action: 'vo://mall/main' }, new_goods_pop: { unread_total: 3 } })
  const shown = showStartupPopups()
  await answerNext(undefined, showStartupPopups)
  await shown
  expect([told(), opened]).toEqual([['1/1', '2/1'], []])
  expect(layers.depth).toBe(0)
})

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

test('an advert leaves alone who opens a page while its picture is on its way, and shows over the tabs', async () => {
  let arrive = (_: unknown) => {}
  loadPictures.mockReturnValue(new Promise((resolve) => (arrive = resolve)))
  configure({ pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  const [root, form] = [new Layer('page', () => {}), new Layer('page', () => {})]
  layers.push(root)
  const shown = showStartupPopups()
  await pause(5)
  layers.push(form)
  arrive([])
  await pause(40)
  expect([layers.top === form, told()]).toEqual([true, []])
  layers.remove(form)
  await answerNext()
  await shown
  expect(told()).toEqual(['1', '2'])
  layers.remove(root)
})

test('an advert without its picture never shows', async () => {
  loadPictures.mockRejectedValue(new Error('no picture'))
  configure({ pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  await showStartupPopups()
  expect(told()).toEqual([])
})

test('what waits for the tabs gives way to what the next return to the app brings', async () => {
  const pop_ad = { id: '1', type: 1, img: '/ad.png' }
  configure({ pop_ad })
  const [root, form] = [new Layer('page', () => {}), new Layer('page', () => {})]
  layers.push(root)
  layers.push(form)
  const shown = showStartupPopups()
  await pause(20)
  configure({ pop_ad, app_upgrade: { upgrade: 1 } })
  const again = showStartupPopups()
  await shown
  await pause(20)
  expect(layers.top === form).toBe(true)
  layers.remove(form)
  await answerNext()
  expect(told()).toEqual([])
  await answerNext()
  await again
  expect(told()).toEqual(['1', '2'])
  layers.remove(root)
})

test('a forced upgrade comes at each return, and an advert of before neither holds it up nor comes again', async () => {
  const forced = { app_upgrade: { upgrade: 1, pop_level: 2 } }
  configure({ ...forced, pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  const [root, download] = [new Layer('page', () => {}), new Layer('page', () => {})]
  layers.push(root)
  const shown = [showStartupPopups()]
  const returnToApp = async () => void shown.push(showStartupPopups())
  await answerNext()
  // The advert shows when the user comes back, and they close it.
  await answerNext(undefined, returnToApp)
  await answerNext()
  await Promise.all(shown)
  expect(told()).toEqual(['1', '2'])

  await returnToApp()
  await answerNext()
  // The advert still waits behind a page when the user comes back to the app. By then the service has withdrawn it.
  layers.push(download)
  await pause(20)
  configure(forced)
  await returnToApp()
  layers.remove(download)
  await answerNext()
  await Promise.all(shown)
  expect(told()).toEqual(['1', '2'])
  layers.remove(root)
})

test('while the home page lacks its cards, a new version is offered all the same, and an advert waits', async () => {
  hasCards.set(false)
  configure({ app_upgrade: { upgrade: 1, pop_level: 2 }, pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  const shown = showStartupPopups()
  await answerNext()
  await pause(40)
  expect(told()).toEqual([])
  hasCards.set(true)
  await answerNext()
  await shown
  expect(told()).toEqual(['1', '2'])
})

test('each user of the phone is reminded of new goods once', async () => {
  for (const uid of [1, 2]) {
    userStore.storeUserId({ uid })
    configure({ new_goods_pop: { unread_total: 3 } })
    const shown = showStartupPopups()
    await answerNext()
    await shown
    // The app looks for reminders again while the first one is open, and must show nothing. If it did, the test would wait for that dialog.
    await showStartupPopups()
  }
})

test.each([
  ['of the last visit', undefined],
  ['of somebody who has signed out', '7'],
])('what the configuration %s wanted to say is past', async (_, owner) => {
  configure({ pop_ad: { id: '1', type: 1, img: '/ad.png' } })
  remoteConfig.owner = owner
  const shown = showStartupPopups()
  await new Promise((resolve) => setTimeout(resolve, 20))
  configure({})
  await shown
  expect(told()).toEqual([])
})
