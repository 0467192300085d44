import { Clock } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { now, tickingNow } from '~/device/clock'
import { clock, deadlineClock, parseTime, type TimeFormat } from './timeLeft'

interface CountdownTextProps {
  /** The moment that the countdown ends: seconds since 1970, or a date as the back end writes it. */
  end: string | number | undefined
  format?: TimeFormat
  /** Stands before the time, and goes when the time is over. */
  prefix?: ReactNode
  /** The words that replace the countdown once it is over. */
  over?: string
  /** Shows the words of `over` also if `end` isn't known. Otherwise nothing is drawn then. */
  always?: boolean
  /** Puts a small clock before the time. */
  icon?: boolean
  className?: string
}

/** The time left until a moment, counted down each second. */
export const CountdownText = observer(function CountdownText({
  end,
  format = clock,
  prefix,
  over = '已结束',
  always,
  icon,
  className = 'text-13 text-amber',
}: CountdownTextProps) {
  const moment = parseTime(end)
  if (!moment && !always) return null
  // Counts on for a second after the end, in which some formats still show zeros.
  const time = moment && format(moment - (moment > now() - 1000 ? tickingNow() : now()))
  if (!time && !over) return null
  return (
    <span className={`tabular-nums ${className}`}>
      {icon && <Clock size={13} strokeWidth={1.75} className="-mt-2 mr-4 inline text-slate" aria-hidden />}
      {time && <span className="text-ink">{prefix}</span>}
      {time || over}
    </span>
  )
})

/** The time left until a deadline, such as for paying for an order or sending it home. */
export const DeadlineText = (props: Omit<CountdownTextProps, 'format' | 'over'>) => (
  <CountdownText {...props} format={deadlineClock} over="已超时" />
)
