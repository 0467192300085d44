import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { ExpandButton } from '~/ui/layout/rows/Collapsible'

interface FoldedChipsProps {
  /** How many chips there are. When this changes, the component measures again whether they fit. */
  count: number
  className?: string
  children: ReactNode
}

export function FoldedChips({ count, className = '', children }: FoldedChipsProps) {
  const chips = useRef<HTMLDivElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const [isLong, setIsLong] = useState(false)
  useLayoutEffect(() => {
    const measure = () => {
      const { children: all = [] } = chips.current ?? {}
      setIsLong(new Set(Array.from(all, (chip) => (chip as HTMLElement).offsetTop)).size > 5)
    }
    measure()
    const watcher = new ResizeObserver(measure)
    if (chips.current) watcher.observe(chips.current)
    return () => watcher.disconnect()
  }, [count])
  return (
    <>
      <div ref={chips} className={`flex flex-wrap gap-8 ${isLong && !isOpen ? 'max-h-192 overflow-clip' : ''} ${className}`}>
        {children}
      </div>
      {isLong && (
        <div className="-mb-10">
          <ExpandButton isOpen={isOpen} onChange={setIsOpen} />
        </div>
      )}
    </>
  )
}
