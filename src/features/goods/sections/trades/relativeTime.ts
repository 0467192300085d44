import { now } from '~/device/clock'

const hour = 3_600_000

export function relativeTime(seconds?: number) {
  if (seconds === undefined) return ''
  const hours = Math.floor((now() - seconds * 1000) / hour)
  const days = Math.floor(hours / 24)
  if (days > 180) return '半年前'
  if (days > 90) return '3个月前'
  if (days > 30) return '1个月前'
  return days <= 1 ? `${hours}个小时前` : `${days}天前`
}
