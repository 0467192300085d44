import type { ReactNode } from 'react'

interface BarButtonProps {
  /** The button's state applies to the results that show. */
  isOn?: boolean
  onClick: () => unknown
  children: ReactNode
}

/** A word in the bar over the results. */
export const BarButton = ({ isOn, onClick, children }: BarButtonProps) => (
  <button
    className="flex h-44 shrink-0 items-center gap-4 text-slate active:opacity-60 data-on:font-medium data-on:text-ink"
    data-on={isOn || undefined}
    onClick={() => onClick()}
  >
    {children}
  </button>
)
