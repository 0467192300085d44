import { jsonToInt, jsonToIntOrNone, jsonToObject, type RecordOf, record } from '~/api/client/read'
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
  const asks = type === 'need_login' || (type === 'limit_login' && countIfDue(level, key))
  if (asks) void openLoginPage()
  return asks
}

/** Returns whether to ask the user now. */
function countIfDue(level: string, key: string) {
  const today = new Date(now()).setHours(0, 0, 0, 0)
  const count = countWithToday(parseLevel(level), askHistory(askHistories.value?.[key]), today)
  if (count === undefined) return false
  askHistories.set({ ...askHistories.value, [key]: { dateTime: today, count } })
  return true
}

function parseLevel(level: string) {
  const texts = level.match(/^([^ ,]*) ([^ ,]*) ([^ ,]*)[^,]*,([^,]*)/)?.slice(1) ?? []
  const [years = 0, months = 0, days = 0, limit = 0] = texts.map((text) => jsonToIntOrNone(text) ?? 99)
  return { years, months, days, limit }
}

/** Returns how often the user has been asked in the period, with today's question. `undefined`: don't ask. */
function countWithToday(
  { years, months, days, limit }: ReturnType<typeof parseLevel>,
  { dateTime, count }: RecordOf<typeof askHistory>,
  today: number,
) {
  if (limit <= 0) return undefined
  // A day in the future was saved while the phone's clock was wrong, so it is ignored.
  if (!dateTime || dateTime > today) return years > 0 || months > 0 || days > 0 ? 1 : undefined
  // The shortest period of the rule decides. Longer ones only matter once the user was asked often enough within it.
  if (days > 0 && daysBetween(dateTime, today) > days) return 1
  if (days > 0 && count < limit) return count + 1
  if (months > 0 && monthOf(today) - monthOf(dateTime) > months) return 1
  if (months > 0 && count < limit) return count + 1
  if (years > 0) return yearOf(today) - yearOf(dateTime) > years ? 1 : undefined
  return count < limit ? count + 1 : undefined
}

/** Rounded, because the day on which summer time begins or ends is an hour shorter or longer. */
const daysBetween = (from: number, to: number) => Math.round((to - from) / 86_400_000)
const yearOf = (time: number) => new Date(time).getFullYear()
const monthOf = (time: number) => yearOf(time) * 12 + new Date(time).getMonth()
