import { ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'

interface SectionProps {
  title: ReactNode
  /** The word at the right end of the title, and what a tap on it does. */
  more?: ReactNode
  onMore?: () => void
  className?: string
  children: ReactNode
}

/** A part of a page under its own title. */
export const Section = ({ title, more = '更多', onMore, className = '', children }: SectionProps) => (
  <section className={className}>
    <header className="flex h-44 items-center justify-between px-15">
      <h2 className="truncate font-semibold text-16">{title}</h2>
      {onMore && (
        <button
          className="-mr-4 flex h-44 shrink-0 items-center pl-15 text-13 text-ash active:opacity-50"
          onClick={() => onMore()}
        >
          {more}
          <ChevronRight size={16} strokeWidth={1.5} aria-hidden />
        </button>
      )}
    </header>
    {children}
  </section>
)
