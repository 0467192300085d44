import type { ReactNode } from 'react'

interface BarButtonProps {
  /** Whether the button's filter or sorting applies to the visible results. */
  isOn?: boolean
  isOpen?: boolean
  onClick: () => unknown
  children: ReactNode
}

export const BarButton = ({ isOn, isOpen, onClick, children }: BarButtonProps) => (
  <button
    className="-mx-7 flex h-44 shrink-0 items-center gap-4 px-7 text-slate active:opacity-60 aria-pressed:font-medium aria-pressed:text-ink"
    aria-pressed={isOn}
    aria-expanded={isOpen}
    onClick={() => onClick()}
  >
    {children}
  </button>
)
