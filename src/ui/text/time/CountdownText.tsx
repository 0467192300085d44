import { Clock } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { now, tickingNow } from '~/device/clock'
import { clock, deadlineClock, momentOf, type TimeFormat } from './timeLeft'

interface CountdownTextProps {
  /** Seconds since 1970, or a date as the back end writes it. */
  end: string | number | undefined
  format?: TimeFormat
  /** Stands before the time, and leaves with it. */
  prefix?: ReactNode
  /** What it says from the end on. */
  over?: string
  /** Says that it is over even if no end is known. Otherwise nothing is drawn then. */
  always?: boolean
  /** Puts a small clock before it. */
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
  const moment = momentOf(end)
  if (!moment && !always) return null
  // Some formats still show zeros in the second after the end.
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

/** The time left to pay for an order, or to send it home. */
export const DeadlineText = (props: Omit<CountdownTextProps, 'format' | 'over'>) => (
  <CountdownText {...props} format={deadlineClock} over="已超时" />
)
