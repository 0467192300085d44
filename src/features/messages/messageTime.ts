import { dateToday, parseTime, timeText } from '~/api/client/chinaTime'

export function formatMessageTime(text: string) {
  const moment = parseTime(text)
  if (!moment) return ''
  const [date = '', clock = ''] = timeText(moment).split(' ')
  return date === dateToday() ? clock.slice(0, 5) : date
}
