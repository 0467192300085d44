import { dateToday, parseTime, timeText } from '~/api/client/chinaTime'

type Time = Parameters<typeof parseTime>[0]

/** Texts from the back end, such as 昨天, stay as they are. A date of zeros is no date. */
const keepText = (time: Time = '') => (Number.isNaN(Number(time)) && /[1-9\p{L}]/u.test(String(time)) ? String(time) : '')

function shortDate(date: string) {
  const today = dateToday()
  if (date === today) return '今天'
  return date.slice(0, 4) === today.slice(0, 4) ? date.slice(5) : date
}

/** Writes a date and time: 今天 08:12, 12-28 08:12 or 2025-12-28 08:12. */
export function fullTime(time: Time) {
  const moment = parseTime(time)
  if (!moment) return keepText(time)
  const [date = '', clock = ''] = timeText(moment).split(' ')
  return `${shortDate(date)} ${clock.slice(0, 5)}`
}

/** Writes a date: 今天, 12-28 or 2025-12-28. */
export const dayText = (time: Time) => fullTime(time).replace(/ .*/, '')
