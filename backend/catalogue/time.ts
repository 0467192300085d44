import { dateText, timeText } from '../../src/api/client/chinaTime.ts'
import { currentMarket, marketToday, runInMarket } from './currentMarket.ts'

export const minute = 60_000
export const day = 24 * 60 * minute

/** Tests can put the market's clock forward. */
export const now = () => Date.now() + currentMarket().ahead

export const ago = (days: number, minutes = 0) => now() - days * day - minutes * minute

/** Runs `act` as if it were another moment on the market. */
export const runAt = <Result>(moment: number, act: () => Result) =>
  runInMarket({ ...currentMarket(), ahead: moment - Date.now(), today: marketToday() }, act)

export { dateText, timeText }

/** Writes the month in China: "2025-12". */
export const monthText = (moment = now()) => dateText(moment).slice(0, 7)

export const endOfDayText = () => `${dateText(now())} 24:00`

/** Formats a moment for texts that the app shows unchanged: "今天 08:12", "12-28" or "2025-12-28". */
export function shortTimeText(moment: number) {
  const [day = '', time = ''] = fullTimeText(moment).split(' ')
  return day === '今天' ? `${day} ${time}` : day
}

/** Formats a moment with its time of day, for texts that the app shows unchanged: "12-28 08:12". */
export function fullTimeText(moment: number) {
  const [date = '', time = ''] = timeText(moment).split(' ')
  const today = timeText(now())
  const day = today.startsWith(date) ? '今天' : today.slice(0, 4) === date.slice(0, 4) ? date.slice(5) : date
  return `${day} ${time.slice(0, 5)}`
}
