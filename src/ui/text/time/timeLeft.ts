import { twoDigits } from '~/device/clock'

/** Writes the milliseconds that are left, or an empty text once the time is over. */
export type TimeFormat = (milliseconds: number) => string

export function splitTime(milliseconds: number) {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000))
  return {
    days: Math.floor(seconds / 86_400),
    hours: Math.floor(seconds / 3600) % 24,
    minutes: Math.floor(seconds / 60) % 60,
    seconds: seconds % 60,
  }
}

const clockOf = ({ hours, minutes, seconds }: ReturnType<typeof splitTime>) => [hours, minutes, seconds].map(twoDigits).join(':')

/** Writes the time left as 1天 05:04:03. After the end, it stays 00:00:00 for one second. */
export const clock: TimeFormat = (milliseconds) => {
  const parts = splitTime(milliseconds)
  return milliseconds <= -1000 ? '' : `${parts.days ? `${parts.days}天 ` : ''}${clockOf(parts)}`
}

/** Writes the time left until a deadline as `clock` does, except that the last day begins with 24:00:00. */
export const deadlineClock: TimeFormat = (milliseconds) =>
  milliseconds <= 0 ? '' : Math.floor(milliseconds / 1000) === 86_400 ? '24:00:00' : clock(milliseconds)

/** Writes the time left as 01天05:04:03, for use before other text. */
export const dayClock: TimeFormat = (milliseconds) => {
  const parts = splitTime(milliseconds)
  return milliseconds <= 0 ? '' : `${parts.days ? `${twoDigits(parts.days)}天` : ''}${clockOf(parts)}`
}

/** Writes the time left as 26:00:00, without days. */
export const hoursClock: TimeFormat = (milliseconds) => {
  const { days, hours, ...rest } = splitTime(milliseconds)
  return milliseconds < 1000 ? '' : clockOf({ ...rest, days, hours: days * 24 + hours })
}

/** Writes the time left as 2天, and on the last day as 05:04:03. */
export const daysOrClock: TimeFormat = (milliseconds) => {
  const parts = splitTime(milliseconds)
  return milliseconds < 1000 ? '' : parts.days ? `${parts.days}天` : clockOf(parts)
}

/** Writes the time left as 2天, 23小时, 5分钟 or 59秒, for narrow places. */
export const oneUnit: TimeFormat = (milliseconds) => {
  const { days, hours, minutes, seconds } = splitTime(milliseconds)
  if (milliseconds < 1000) return ''
  return days ? `${days}天` : hours ? `${hours}小时` : minutes ? `${minutes}分钟` : `${seconds}秒`
}

/** Writes the time left as 2天, 05时04分 or 04分3秒. */
export const twoUnits: TimeFormat = (milliseconds) => {
  const { days, hours, minutes, seconds } = splitTime(milliseconds)
  if (milliseconds < 1000) return ''
  return days ? `${days}天` : hours ? `${twoDigits(hours)}时${twoDigits(minutes)}分` : `${twoDigits(minutes)}分${seconds}秒`
}
