import { ChevronRight } from 'lucide-react'
import type { ReactNode } from 'react'

interface TextButtonProps {
  onClick: () => unknown
  hasArrow?: boolean
  className?: string
  children: ReactNode
}

export const TextButton = ({ onClick, hasArrow, className = '', children }: TextButtonProps) => (
  <button className={`tap-margin-10 inline-flex shrink-0 items-center active:opacity-50 ${className}`} onClick={() => onClick()}>
    {children}
    {hasArrow && <ChevronRight size={16} strokeWidth={1.5} className="-mr-4 shrink-0" aria-hidden />}
  </button>
)
