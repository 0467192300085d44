import type { ReactNode } from 'react'
import { ClosePopupButton } from './ClosePopupButton'

interface PopupCardProps {
  /** The card's name for a screen reader, if it has no heading. */
  label?: string
  onClose: () => void
  className?: string
  children: ReactNode
}

export const PopupCard = ({ label, onClose, className = '', children }: PopupCardProps) => (
  <div className="flex min-h-0 w-[min(100vw-30px,330px)] flex-col py-15 low:block low:overflow-y-auto">
    <section className={`min-h-0 overflow-y-auto rounded-16 bg-white ${className}`} aria-label={label}>
      {children}
    </section>
    <div className="mt-20 grid shrink-0 justify-center">
      <ClosePopupButton onClick={onClose} />
    </div>
  </div>
)
