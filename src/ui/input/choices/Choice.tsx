import type { ReactNode } from 'react'

interface ChoiceProps {
  chosen: boolean
  onClick: () => unknown
  /**
   * Why the option can't be chosen, in a word for a screen reader; on the screen it is struck through. A tap still reaches the owner, who
   * may say more.
   */
  lacks?: string | false
  className?: string
  /** The option's words, with a picture before them if it has one. */
  children: ReactNode
}

/** One of several things that can be chosen, such as the colour of an item. The chosen one has a ring of ink. */
export const Choice = ({
  chosen,
  onClick,
  lacks,
  className = 'flex min-h-40 items-center justify-center gap-8 px-12 py-4',
  children,
}: ChoiceProps) => (
  <button
    className={`relative shrink-0 rounded-12 text-14 ring-1 ring-line ring-inset active:opacity-60 aria-pressed:font-medium aria-pressed:ring-2 aria-pressed:ring-ink ${lacks ? 'bg-fog text-slate line-through decoration-ash' : ''} ${className}`}
    aria-pressed={chosen}
    onClick={() => onClick()}
  >
    {children}
    {lacks && <span className="sr-only">，{lacks}</span>}
  </button>
)
