import { ChevronRight } from 'lucide-react'
import type { ReactNode, Ref } from 'react'
import { TextButton } from '~/ui/input/TextButton'

interface SectionProps {
  ref?: Ref<HTMLElement>
  /** A section with `Rows` has no padding, since each row has its own. */
  className?: string
  children: ReactNode
}

export const Section = ({ ref, className = 'p-15 has-[>.rows]:p-0', children }: SectionProps) => (
  <section ref={ref} className={`relative mt-8 rounded-16 bg-white shadow-soft ${className}`}>
    {children}
  </section>
)

interface SectionHeaderProps {
  title?: ReactNode
  more?: ReactNode
  onMore?: () => unknown
  className?: string
}

export const SectionHeader = ({ title, more = '更多', onMore, className = '' }: SectionHeaderProps) => (
  <header className={`flex min-h-24 items-center justify-between gap-12 ${className}`}>
    {title && <h2 className="min-w-0 font-semibold text-16">{title}</h2>}
    {onMore && (
      <TextButton hasArrow className="ml-auto text-13 text-slate" onClick={onMore}>
        {more}
      </TextButton>
    )}
  </header>
)

export const Panel = ({ className = 'px-12', children }: Omit<SectionProps, 'ref'>) => (
  <div className={`rounded-12 bg-mist ${className}`}>{children}</div>
)

interface EntryProps {
  label: ReactNode
  value?: ReactNode
  onClick?: () => unknown
}

export const Entry = ({ label, value, onClick }: EntryProps) => {
  const rowClass = 'flex min-h-48 w-full items-center gap-12 border-line py-9 text-left text-14 not-first:border-t'
  const content = (
    <>
      <span className="text-slate">{label}</span>
      <span className="whole-words flex-1 text-right">{value}</span>
    </>
  )
  if (!onClick) return <div className={rowClass}>{content}</div>
  return (
    <button
      className={`tappable relative after:-inset-x-12 after:rounded-12 ${rowClass} active:opacity-60`}
      onClick={() => onClick()}
    >
      {content}
      <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />
    </button>
  )
}
