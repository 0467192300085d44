import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useRef } from 'react'
import { smoothScrollTo } from './smoothScroll'

interface SwipeAction {
  label: string
  Icon: LucideIcon
  danger?: boolean
  onClick: () => unknown
}

interface SwipeRowProps {
  actions: SwipeAction[]
  children: ReactNode
}

let touched: Element | undefined

/** The row scrolls, so that the keyboard and screen readers reach the buttons, too. */
export function SwipeRow({ actions, children }: SwipeRowProps) {
  const row = useRef<HTMLDivElement>(null)
  const close = () => row.current && smoothScrollTo(row.current, { left: 0 })
  /** Closes the row that was used last. */
  const touch = () => {
    if (touched && touched !== row.current) smoothScrollTo(touched, { left: 0 })
    touched = row.current ?? undefined
  }
  return (
    <div
      ref={row}
      className="relative flex snap-x snap-mandatory sideways overscroll-x-contain"
      onPointerDown={touch}
      onFocusCapture={touch}
    >
      <div className="w-full shrink-0 snap-start">{children}</div>
      <div className="flex shrink-0 snap-end">
        {actions.map(({ label, Icon, danger, onClick }) => (
          <button
            key={label}
            className={`flex w-78 flex-col items-center justify-center gap-5 text-12 active:opacity-80 ${danger ? 'bg-red text-white' : 'bg-mist'}`}
            onClick={() => {
              close()
              onClick()
            }}
          >
            <Icon size={20} strokeWidth={1.75} aria-hidden />
            {label}
          </button>
        ))}
      </div>
    </div>
  )
}
