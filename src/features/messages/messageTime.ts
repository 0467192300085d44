import dayjs from 'dayjs'
import { now } from '~/device/clock'

/** The hour of a message of today, the day of an older one. Nothing for what is no time. */
export function formatMessageTime(text: string) {
  const time = dayjs(text)
  if (!text || !time.isValid()) return ''
  return time.format(time.isSame(now(), 'day') ? 'HH:mm' : 'YYYY-MM-DD')
}
