import type { ReactNode } from 'react'

interface ChoiceProps {
  chosen: boolean
  onClick: () => unknown
  /**
   * Why the option can't be chosen, in a word for screen readers. The option is struck through. `onClick` is still called, and
   * can say more.
   */
  unavailable?: string | false
  className?: string
  children: ReactNode
}

export const Choice = ({
  chosen,
  onClick,
  unavailable,
  className = 'flex min-h-40 items-center justify-center gap-8 px-12 py-4',
  children,
}: ChoiceProps) => (
  <button
    className={`relative shrink-0 rounded-12 text-14 ring-1 ring-line ring-inset active:opacity-60 aria-pressed:font-medium aria-pressed:ring-2 aria-pressed:ring-ink ${unavailable ? 'bg-mist text-slate line-through decoration-ash' : ''} ${className}`}
    aria-pressed={chosen}
    onClick={() => onClick()}
  >
    {children}
    {unavailable && <span className="sr-only">，{unavailable}</span>}
  </button>
)
