import { ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'

interface TextButtonProps {
  onClick: () => unknown
  /** Puts an arrow behind the words, which says that they lead somewhere. */
  leads?: boolean
  /** Classes for the button's colour and its place among its neighbours. */
  className?: string
  children: ReactNode
}

/** Words that can be tapped, drawn without a ground. Taps a little beside them count, too. */
export const TextButton = ({ onClick, leads, className = '', children }: TextButtonProps) => (
  <button
    className={`relative inline-flex shrink-0 items-center before:absolute before:-inset-10 active:opacity-50 ${className}`}
    onClick={() => onClick()}
  >
    {children}
    {leads && <ChevronRight size={16} strokeWidth={1.5} className="-mr-4 shrink-0" aria-hidden />}
  </button>
)
