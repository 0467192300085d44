import { afterEach, expect, test, vi } from 'vitest'
import { checkCardLogin } from './checkCardLogin'

vi.mock(import('~/navigation/signInGuard'), () => ({ openLoginPage: vi.fn() }))
afterEach(() => vi.useRealTimers())

test.each([
  {
    level: '0 0 1,3',
    says: 'three times, and again once more than a day has passed',
    days: '05-01! 05-01! 05-01! 05-01 05-02 05-03! 05-03!',
  },
  { level: '0 1 0,1', says: 'again in a new period, also over the new year', days: '11-30! 12-31 01-01! 01-31 02-28 03-01!' },
  { level: '0 1 40,2', says: 'twice in 40 days, also across months', days: '01-31! 03-01! 03-02' },
  { level: '0 x 1,1', says: 'as if an invalid number were 99', days: '05-01! 05-02 05-03!' },
  { level: '0 0 0,3', says: 'never without a period', days: '05-01 05-09' },
  { level: '0 0 1,0', says: 'never with a limit of none', days: '05-01 05-09' },
  { level: '0 0 1', says: 'never without a limit', days: '05-01 05-09' },
  { level: '0 0,3', says: 'never with half a period', days: '05-01 05-09' },
])('a card with the rule "$level" asks for a sign-in $says', ({ level, days }) => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const taps = days.replaceAll('!', '').split(' ')
  const daysAsked = taps.map((tap) => {
    const year = tap < (taps[0] as string) ? 2027 : 2026
    vi.setSystemTime(`${year}-${tap}T15:00:00`)
    return tap + (checkCardLogin({ type: 'limit_login', level, key: level }) ? '!' : '')
  })
  expect(daysAsked.join(' ')).toBe(days)
})
