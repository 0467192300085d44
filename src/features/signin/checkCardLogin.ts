import { jsonToInt, jsonToIntOrNone, jsonToObject, record } from '~/api/client/read'
import { now } from '~/device/clock'
import { SharedPreferenceKey } from '~/device/preferences'
import { openLoginPage } from '~/navigation/signInGuard'
import { StoredValue } from '~/stores/storage/StoredValue'
import { userStore } from '~/stores/user/user'

type CardLoginMode = 'need_login' | 'no_need_login' | 'limit_login'

interface CardLoginRule {
  type?: CardLoginMode
  /** For `limit_login`: the years, months and days of a period, and how often to ask the user within it, as in `0 0 1,3`. */
  level?: string
  /** The name under which the phone counts how often the user was asked. */
  key?: string
}

/** The start of the day on which the user was last asked to sign in, and how often they were asked in the period. */
const askHistory = record({ dateTime: jsonToInt, count: jsonToInt })
const askHistories = new StoredValue(SharedPreferenceKey.cardLoginCheck, jsonToObject)

/** Returns whether the user was asked: the tap must then do nothing else. */
export function checkCardLogin({ type, level = '', key = '' }: CardLoginRule) {
  if (userStore.isLoggedIn) return false
  const asks = type === 'need_login' || (type === 'limit_login' && isDue(level, key))
  if (asks) void openLoginPage()
  return asks
}

/** Whether to ask the user now. If so, counts it. */
function isDue(level: string, key: string) {
  const rule = level
    .match(/^([^ ,]*) ([^ ,]*) ([^ ,]*)[^,]*,([^,]*)/)
    ?.slice(1)
    .map((text) => jsonToIntOrNone(text) ?? 99)
  const [years = 0, months = 0, days = 0, limit = 0] = rule ?? []
  if (limit <= 0) return false

  const { dateTime, count } = askHistory(askHistories.value?.[key])
  const today = new Date(now()).setHours(0, 0, 0, 0)
  const ask = (times: number) => {
    askHistories.set({ ...askHistories.value, [key]: { dateTime: today, count: times } })
    return true
  }
  // A day in the future was saved while the phone's clock was wrong, so it is ignored.
  if (!dateTime || dateTime > today) return (years > 0 || months > 0 || days > 0) && ask(1)

  const periods = [
    { length: days, passed: daysBetween(dateTime, today) },
    { length: months, passed: monthOf(today) - monthOf(dateTime) },
  ]
  // The shortest period of the rule decides. Longer ones only matter once the user was asked often enough within it.
  for (const { length, passed } of periods.filter(({ length }) => length > 0)) {
    if (passed > length) return ask(1)
    if (count < limit) return ask(count + 1)
  }
  return years > 0 ? yearOf(today) - yearOf(dateTime) > years && ask(1) : count < limit && ask(count + 1)
}

/** Rounded, because the day on which summer time begins or ends is an hour shorter or longer. */
const daysBetween = (from: number, to: number) => Math.round((to - from) / 86_400_000)
const yearOf = (time: number) => new Date(time).getFullYear()
const monthOf = (time: number) => yearOf(time) * 12 + new Date(time).getMonth()
