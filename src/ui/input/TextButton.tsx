import { ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'

interface TextButtonProps {
  onClick: () => unknown
  /** An arrow behind the words says that there is more. */
  leads?: boolean
  /** Its colour, and its place among what is around it. */
  className?: string
  children: ReactNode
}

/** Words that can be tapped, without a ground of their own. A finger may land a little beside them. */
export const TextButton = ({ onClick, leads, className = '', children }: TextButtonProps) => (
  <button
    className={`relative inline-flex shrink-0 items-center before:absolute before:-inset-10 active:opacity-50 ${className}`}
    onClick={() => onClick()}
  >
    {children}
    {leads && <ChevronRight size={16} strokeWidth={1.5} className="-mr-4 shrink-0" aria-hidden />}
  </button>
)
