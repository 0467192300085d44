import type { ReactNode } from 'react'
import { CountBadge } from '~/ui/text/tags/CountBadge'

export const BottomBar = ({ className = '', children }: { className?: string; children: ReactNode }) => (
  <footer className="pointer-events-none sticky bottom-0 z-10 mt-auto reaches-edge shrink-0 pt-(--end-gap)">
    <div className="pointer-events-auto bg-white pb-[env(safe-area-inset-bottom)] shadow-bar">
      <div
        className={`flex min-h-60 not-[.flex-col]:flex-wrap items-center gap-x-12 gap-y-9 px-15 py-9 [&>button:last-child]:ml-auto ${className}`}
      >
        {children}
      </div>
    </div>
  </footer>
)

interface BarToolProps {
  icon: ReactNode
  /** Leave it out until it is known, since a 0 shows, too. */
  count?: number
  /** For a button that turns something on, such as a favourite: whether it is on. */
  pressed?: boolean
  disabled?: boolean
  onClick: () => unknown
  children: ReactNode
}

export const BarTool = ({ icon, count, pressed, disabled, onClick, children }: BarToolProps) => (
  <button
    className="tap-margin-3/6 flex min-w-36 shrink-0 flex-col items-center gap-3 text-12 active:opacity-50 disabled:opacity-35 [&>svg]:size-20 [&>svg]:stroke-[1.75]"
    aria-pressed={pressed}
    disabled={disabled}
    onClick={() => onClick()}
  >
    {icon}
    {children}
    <span className="absolute -top-5 left-1/2 ml-3">
      <CountBadge count={count} max={Number.POSITIVE_INFINITY} showsZero />
    </span>
  </button>
)
