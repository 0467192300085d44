import { Bell } from 'lucide-react'

interface CountBadgeProps {
  count?: number
  max?: number
  showsZero?: boolean
}

export const CountBadge = ({ count, max = 99, showsZero }: CountBadgeProps) =>
  count === undefined || (count < 1 && !showsZero) ? null : (
    <span className="grid min-h-[1.5em] min-w-[1.5em] shrink-0 place-items-center rounded-full bg-grape px-4 font-digit text-10 text-white leading-none tabular-nums snapshot:invisible">
      {Math.min(count, max)}
    </span>
  )

export const MessageBellIcon = ({ count }: { count?: number }) => (
  <span className="relative inline-block">
    <Bell size={24} strokeWidth={1.75} aria-label="消息" />
    <span className="absolute bottom-1/2 left-1/2">
      <CountBadge count={count} />
    </span>
  </span>
)
