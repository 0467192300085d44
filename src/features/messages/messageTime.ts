import dayjs from 'dayjs'
import { now } from '~/device/clock'

/** The time of a message: the hour if it is from today, or else the date. Empty if the text is no time. */
export function formatMessageTime(text: string) {
  const time = dayjs(text)
  if (!text || !time.isValid()) return ''
  return time.format(time.isSame(now(), 'day') ? 'HH:mm' : 'YYYY-MM-DD')
}
