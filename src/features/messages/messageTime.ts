import dayjs from 'dayjs'
import { now } from '~/device/clock'

export function formatMessageTime(text: string) {
  const time = dayjs(text)
  if (!text || !time.isValid()) return ''
  return time.format(time.isSame(now(), 'day') ? 'HH:mm' : 'YYYY-MM-DD')
}
