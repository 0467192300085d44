import { X } from 'lucide-react'
import type { ReactNode } from 'react'

interface SheetTitleBarProps {
  title?: ReactNode
  onClose?: () => void
  /** A button that replaces the close button. */
  action?: ReactNode
}

export const SheetTitleBar = ({ title, onClose, action }: SheetTitleBarProps) => (
  <header className="sticky top-0 z-10 flex min-h-54 shrink-0 items-center justify-between rounded-t-16 bg-white pl-15">
    <h2 className="whole-words my-8 line-clamp-2 font-semibold text-16 leading-22">{title}</h2>
    {action ?? (
      <button
        className="grid h-54 w-60 shrink-0 place-items-center transition-opacity active:opacity-50"
        aria-label="关闭"
        onClick={() => onClose?.()}
      >
        <X size={20} />
      </button>
    )}
  </header>
)
