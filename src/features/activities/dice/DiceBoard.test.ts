import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { foreground } from '~/device/foreground'
import { preferences } from '~/device/preferences'
import { shareToWeChat } from '~/features/otherApps/share'
import { appParts } from '~/navigation/appParts'
import { Layer, layers } from '~/navigation/layers'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { feedback } from '~/ui/feedback/feedback'
import { takeToast } from '~/ui/feedback/testing'
import { day } from '~backend/catalogue/time'
import type { Market, Shopper } from '~backend/market'
import { friendAccept } from '~backend/otherApps/friend'
import { diceBoardOf } from '~backend/people/activities/diceBoard'
import { couponsOf } from '~backend/people/rewards/coupons'
import { pointsOf } from '~backend/people/rewards/points'
import { changeResponsesOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { DiceBoard, paces } from './DiceBoard'
import { showEarnedDice, showPrize, showThrownDie } from './openers'

vi.mock('./openers', () => ({ showEarnedDice: vi.fn(), showPrize: vi.fn(), showThrownDie: vi.fn() }))
vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/otherApps/share'))

let market: Market
let layer: Layer
const games: DiceBoard[] = []

beforeEach(() => {
  vi.clearAllMocks()
  preferences.clear()
  userStore.logOutLocally()
  market = startMockBackEnd()
  for (const old of [...layers.stack]) layers.remove(old)
  layer = new Layer('page', () => {})
  layers.push(layer)
})
afterEach(() => {
  for (const game of games.splice(0)) game.dispose()
})

const phone = '13800001111'
const shopper = () => market.shoppers.get(phone) as Shopper

/** Opens the board. If the user is signed in, waits until they have signed in for the day, too. */
async function openedBoard() {
  const game = new DiceBoard(layer, { pace: paces.still })
  games.push(game)
  await waitUntil(() => Boolean(game.board.value || game.board.failure))
  await vi.waitFor(() => expect(game.isCheckedInToday).toBe(userStore.isLoggedIn))
  return game
}

/** Checks that the page shows the same points and dice as the mock back end has. */
async function expectTruth(game: DiceBoard) {
  const { field, diceLeft, throwCount } = diceBoardOf(shopper())
  await vi.waitFor(() =>
    expect([game.position, game.diceLeft, game.throwCount, game.score]).toEqual([
      field,
      diceLeft,
      throwCount,
      pointsOf(shopper()).total,
    ]),
  )
}

test('each day and each new friend bring one die, and are announced once', async () => {
  await signInAs(phone)
  await Promise.all([openedBoard(), openedBoard()])
  const game = await openedBoard()
  expect(game.diceLeft).toBe(13)
  await vi.waitFor(() => expect(vi.mocked(showEarnedDice).mock.calls).toEqual([[{ friends: 1 }], []]))
  expect((await userGetPersonalInfo({})).score_info.is_sign_in).toBe(true)
  market.ahead = day
  expect((await openedBoard()).diceLeft).toBe(14)
})

test('returning to the dice game on the next day signs in for that day', async () => {
  await signInAs(phone)
  const game = await openedBoard()
  const comeBack = foreground.leave()
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + day })
  comeBack()
  await vi.waitFor(() => expect([game.isCheckedInToday, game.diceLeft]).toEqual([true, 14]))
  vi.useRealTimers()
})

test('a round brings the prizes of its fields, and extras for many throws', async () => {
  await signInAs(phone)
  const game = await openedBoard()
  const [points, coupons] = [pointsOf(shopper()).total, couponsOf(shopper()).length]
  while (game.position < 33) {
    await game.roll()
    await expectTruth(game)
  }
  const throws = vi.mocked(showThrownDie).mock.calls.length
  expect([throws, game.throwCount]).toEqual([11, 16])
  const [die, coupon] = ['1枚骰子', '国际运费券 200日元']
  const found = vi.mocked(showPrize).mock.calls.map(([{ reward }]) => reward?.pop_title)
  expect(found.toSorted()).toEqual(['10积分', '20积分', '30积分', '50积分', die, die, die, coupon, coupon].toSorted())
  // The piece has already passed the first four fields.
  expect(pointsOf(shopper()).total - points).toBe(136 - 4)
  expect(couponsOf(shopper()).length - coupons).toBe(2)
  expect(game.diceLeft).toBe(13 - throws + 3)

  await game.roll()
  expect(showConfirmDialog).toHaveBeenCalledOnce()
  expect([game.position, game.throwCount]).toEqual([0, 16])

  while (game.position < 33) await game.roll()
  await game.invite()
  expect(showConfirmDialog).toHaveBeenCalledTimes(2)
  expect(game.position).toBe(0)
})

test('three quick taps throw one die, and a tap without dice none', async () => {
  await signInAs('13800001110')
  const game = await openedBoard()
  await Promise.all([game.roll(), game.roll(), game.checkIn()])
  expect([game.diceLeft, game.throwCount]).toEqual([0, 1])
  await game.roll()
  expect(takeToast()).toBe('请收集到骰子后寻宝')
  expect(game.throwCount).toBe(1)
})

test('a tap before the board has loaded throws nothing and shows no message', async () => {
  await signInAs(phone)
  const toast = feedback.toast
  const game = new DiceBoard(layer, { pace: paces.still })
  games.push(game)
  await game.roll()
  expect([feedback.toast, vi.mocked(showConfirmDialog).mock.calls.length]).toEqual([toast, 0])
  await waitUntil(() => game.diceLeft > 0)
  expect(game.throwCount).toBe(5)
})

test('the piece starts from where another window has moved it', async () => {
  await signInAs(phone)
  const [game, other] = [await openedBoard(), await openedBoard()]
  await other.roll()
  await game.roll()
  expect(game.throwCount).toBe(7)
  await expectTruth(game)
})

test('the piece never passes the last field', async () => {
  await signInAs(phone)
  const game = await openedBoard()
  changeResponsesOf('/Monopoly/dice', (thrown) => ({ ...thrown, step_end: 100 }))
  await game.roll()
  expect(game.position).toBe(33)
})

/** The mock back end still does what was requested. */
function replaceResponse(path: string, respond: () => Response) {
  const ask = globalThis.fetch
  vi.stubGlobal('fetch', async (input: string, init?: RequestInit) => {
    const response = await ask(input, init)
    if (!input.includes(path)) return response
    vi.stubGlobal('fetch', ask)
    return respond()
  })
}

const dead = () => {
  throw new TypeError('Failed to fetch')
}

test.each([
  ['a lost response', dead],
  ['an empty response', () => Response.json({ code: 0, msg: '', data: {} })],
  ['a response without data', () => Response.json({ code: 0, msg: '', data: null })],
])('after %s, the piece moves, but no roll is shown', async (_, respond) => {
  await signInAs(phone)
  const game = await openedBoard()
  replaceResponse('/Monopoly/dice', respond)
  await game.roll()
  expect([showThrownDie, showPrize].some((show) => vi.mocked<(...args: never[]) => unknown>(show).mock.calls.length)).toBe(false)
  expect(takeToast()).toContain('网络请求失败')
  expect([game.throwCount, game.isRolling]).toEqual([6, false])
  await expectTruth(game)
})

test('points won on the board stay if the current total fails to load', async () => {
  await signInAs(phone)
  await personalCenter.refresh()
  const game = await openedBoard()
  market.faults = [{ path: '/User/getPersonalInfo', kind: 'refuse', message: '系统繁忙' }]
  await game.roll()
  await expect(personalCenter.refresh()).rejects.toThrow()
  await expectTruth(game)
})

test("a roll without fields in its response doesn't move the piece", async () => {
  await signInAs(phone)
  const game = await openedBoard()
  replaceResponse('/Monopoly/dice', () => Response.json({ code: 0, msg: '', data: { points: 3 } }))
  await game.roll()
  expect(showThrownDie).toHaveBeenCalledWith({ points: 3 })
  expect(game.position).toBe(4)
})

test('a refused roll moves nothing and keeps the die', async () => {
  await signInAs(phone)
  const game = await openedBoard()
  market.faults = [{ path: '/Monopoly/dice', kind: 'refuse', message: '系统繁忙' }]
  await game.roll()
  expect(takeToast()).toBe('系统繁忙')
  expect([game.position, game.diceLeft, game.throwCount]).toEqual([4, 13, 5])
})

test('after a failed daily sign-in, a tap tries again', async () => {
  await signInAs(phone)
  market.faults = [{ path: '/Monopoly/signDay', kind: 'drop', times: 2 }]
  const game = new DiceBoard(layer, { pace: paces.still })
  games.push(game)
  await waitUntil(() => Boolean(game.board.value))
  await game.checkIn()
  expect([game.isCheckedInToday, game.diceLeft, takeToast()]).toEqual([false, 12, '网络请求失败'])
  await game.checkIn()
  expect([game.isCheckedInToday, game.diceLeft]).toEqual([true, 13])
  expect(showEarnedDice).toHaveBeenLastCalledWith()
})

test('if the back end refuses the daily sign-in, the day counts as signed', async () => {
  await signInAs(phone)
  market.faults = [{ path: '/Monopoly/signDay', kind: 'refuse', message: '今天已签到' }]
  const game = await openedBoard()
  expect(game.diceLeft).toBe(12)
  expect(showEarnedDice).not.toHaveBeenCalledWith()
})

test('an empty response to the daily sign-in counts as signed, without a die', async () => {
  await signInAs(phone)
  replaceResponse('/Monopoly/signDay', () => Response.json({ code: 0, msg: '', data: null }))
  const game = await openedBoard()
  expect([game.isCheckedInToday, game.diceLeft]).toEqual([true, 12])
  expect(showEarnedDice).not.toHaveBeenCalledWith()
})

test('signed-out users see the dice board, and signing in loads their own', async () => {
  const game = await openedBoard()
  expect([game.board.value?.step_list.size, game.diceLeft, game.score]).toEqual([34, 0, 0])
  const showSignIn = vi.fn(async () => undefined)
  appParts.signIn = showSignIn
  await game.roll()
  expect(showSignIn).toHaveBeenCalledOnce()
  await signInAs(phone)
  await vi.waitFor(() => expect([game.position, game.diceLeft]).toEqual([4, 13]))
  userStore.logOutLocally()
  expect([game.diceLeft, game.score]).toEqual([0, 0])
})

test('a friend who accepts the invitation brings a die at once', async () => {
  await signInAs(phone)
  const game = await openedBoard()
  vi.mocked(shareToWeChat).mockImplementation(async ({ path }) => void (await friendAccept({ target: path })))
  await game.invite()
  await vi.waitFor(() => expect(showEarnedDice).toHaveBeenLastCalledWith({ friends: 1 }))
  expect([game.diceLeft, game.friendsOfToday]).toEqual([14, 2])
})

test('the piece waits under another page, and nothing appears after the user leaves', async () => {
  await signInAs(phone)
  const game = await openedBoard()
  const rules = new Layer('page', () => {})
  layers.push(rules)
  const roll = game.roll()
  await waitUntil(() => game.throwCount === 6)
  expect(game.position).toBe(4)
  layer.close()
  await roll
  expect([showThrownDie, showPrize].some((show) => vi.mocked<(...args: never[]) => unknown>(show).mock.calls.length)).toBe(false)
})
