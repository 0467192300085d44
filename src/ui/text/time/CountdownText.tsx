import { Clock } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { parseTime } from '~/api/client/chinaTime'
import { now, tickingNow } from '~/device/clock'
import { clock, deadlineClock, type TimeFormat } from './timeLeft'

interface CountdownTextProps {
  /** The end of the countdown: seconds since 1970, or a date as the back end writes it. */
  end: string | number | undefined
  format?: TimeFormat
  prefix?: ReactNode
  /** The text after the end. */
  endedText?: string
  /** Shows `endedText` even if `end` isn't known. By default, nothing shows then. */
  always?: boolean
  icon?: boolean
  className?: string
}

export const CountdownText = observer(function CountdownText({
  end,
  format = clock,
  prefix,
  endedText = '已结束',
  always,
  icon,
  className = 'text-13 text-amber',
}: CountdownTextProps) {
  const moment = parseTime(end)
  if (!moment && !always) return null
  // Continues for a second after the end, in which some formats still show zeros.
  const time = moment && format(moment - (moment > now() - 1000 ? tickingNow() : now()))
  if (!time && !endedText) return null
  return (
    <span className={`tabular-nums ${className}`}>
      {icon && <Clock size={13} strokeWidth={1.75} className="-mt-2 mr-4 inline text-slate" aria-hidden />}
      {time && <span className="text-ink">{prefix}</span>}
      {time || endedText}
    </span>
  )
})

export const DeadlineText = (props: Omit<CountdownTextProps, 'format' | 'endedText'>) => (
  <CountdownText {...props} format={deadlineClock} endedText="已超时" />
)
