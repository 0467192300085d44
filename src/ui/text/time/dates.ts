import dayjs from 'dayjs'
import { now } from '~/device/clock'
import { parseTime } from './timeLeft'

type Time = Parameters<typeof parseTime>[0]

/** Texts from the back end, such as 昨天, stay as they are. A date of zeros is no date. */
const keepText = (time: Time = '') => (Number.isNaN(Number(time)) && /[1-9\p{L}]/u.test(String(time)) ? String(time) : '')

const createFormat = (today: string, thisYear: string, older: string) => (time: Time) => {
  const moment = parseTime(time)
  if (!moment) return keepText(time)
  const date = dayjs(moment)
  return date.format(date.isSame(now(), 'day') ? today : date.isSame(now(), 'year') ? thisYear : older)
}

/** Writes a date and time: 今天 08:12, 12-28 08:12 or 2025-12-28 08:12. */
export const fullTime = createFormat('今天 HH:mm', 'MM-DD HH:mm', 'YYYY-MM-DD HH:mm')

const day = createFormat('今天', 'MM-DD', 'YYYY-MM-DD')
/** Writes a date: 今天, 12-28 or 2025-12-28. */
export const dayText = (time: Time) => day(time).replace(/ .*/, '')

export const dateToday = () => dayjs(now()).format('YYYY-MM-DD')
