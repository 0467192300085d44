import type { ReactNode } from 'react'

interface ChoiceProps {
  chosen: boolean
  onClick: () => unknown
  /** Looks as if it couldn't be had. A tap still reaches the owner, who says why not. */
  muted?: boolean
  className?: string
  /** Words, and a picture before them where there is one. */
  children: ReactNode
}

/** One of several things that can be chosen, such as the colour of a goods. The chosen one has a ring of ink. */
export const Choice = ({
  chosen,
  onClick,
  muted,
  className = 'flex min-h-40 items-center justify-center gap-8 px-12 py-4',
  children,
}: ChoiceProps) => (
  <button
    className={`relative shrink-0 rounded-12 text-14 ring-1 ring-line ring-inset active:opacity-60 aria-pressed:font-medium aria-pressed:ring-2 aria-pressed:ring-ink ${muted ? 'bg-fog text-slate line-through decoration-ash' : ''} ${className}`}
    aria-pressed={chosen}
    onClick={() => onClick()}
  >
    {children}
  </button>
)
