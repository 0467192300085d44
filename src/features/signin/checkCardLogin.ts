import { jsonToInt, jsonToIntOrNone, jsonToObject, record } from '~/api/road/read'
import { now } from '~/device/clock'
import { SharedPreferenceKey } from '~/device/preferences'
import { openLoginPage } from '~/navigation/signInGuard'
import { PhoneValue } from '~/stores/kept/PhoneValue'
import { userStore } from '~/stores/user/user'

type CardLoginMode = 'need_login' | 'no_need_login' | 'limit_login'

/** Whether a card or a goods may be opened by someone who is not signed in. */
interface CardLoginRule {
  type?: CardLoginMode
  /** For `limit_login`: years, months and days of a period, and how often to ask within one, as in `0 0 1,3`. */
  level?: string
  /** What the asking is counted for. */
  key?: string
}

/** When the sign-in was last asked for, as the midnight before it, and how often in the period. */
const asked = record({ dateTime: jsonToInt, count: jsonToInt })
const allAsked = new PhoneValue(SharedPreferenceKey.cardLoginCheck, jsonToObject)

/** Asks for sign-in where the rule wants it. Answers whether it did, and the tap then goes no further. */
export function checkCardLogin({ type, level = '', key = '' }: CardLoginRule) {
  if (userStore.isLoggedIn) return false
  const asks = type === 'need_login' || (type === 'limit_login' && isDue(level, key))
  if (asks) void openLoginPage()
  return asks
}

/** Counts the asking when it is due. */
function isDue(level: string, key: string) {
  const rule = level
    .match(/^([^ ,]*) ([^ ,]*) ([^ ,]*)[^,]*,([^,]*)/)
    ?.slice(1)
    .map((text) => jsonToIntOrNone(text) ?? 99)
  const [years = 0, months = 0, days = 0, limit = 0] = rule ?? []
  if (limit <= 0) return false

  const { dateTime, count } = asked(allAsked.value?.[key])
  const today = new Date(now()).setHours(0, 0, 0, 0)
  const ask = (times: number) => {
    allAsked.keep({ ...allAsked.value, [key]: { dateTime: today, count: times } })
    return true
  }
  // A day in the future was kept by a wrong clock, and counts as none.
  if (!dateTime || dateTime > today) return (years > 0 || months > 0 || days > 0) && ask(1)

  const periods = [
    { length: days, passed: daysBetween(dateTime, today) },
    { length: months, passed: monthOf(today) - monthOf(dateTime) },
  ]
  // The shortest period that the rule names decides, and a longer one only once the user was asked often enough in that.
  for (const { length, passed } of periods.filter(({ length }) => length > 0)) {
    if (passed > length) return ask(1)
    if (count < limit) return ask(count + 1)
  }
  return years > 0 ? yearOf(today) - yearOf(dateTime) > years && ask(1) : count < limit && ask(count + 1)
}

/** Rounded, because a day of a changed clock is an hour longer or shorter. */
const daysBetween = (from: number, to: number) => Math.round((to - from) / 86_400_000)
const yearOf = (time: number) => new Date(time).getFullYear()
const monthOf = (time: number) => yearOf(time) * 12 + new Date(time).getMonth()
