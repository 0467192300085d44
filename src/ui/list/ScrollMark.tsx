import { useEffect, useRef } from 'react'
import { scrollerOf } from './Scroller'

interface ScrollMarkProps {
  /** How far down the content it lies. */
  depth: number
  onPass: (isPassed: boolean) => void
}

/** Tells when the content around it has been scrolled past a point, without listening to each scroll. */
export function ScrollMark({ depth, onPass }: ScrollMarkProps) {
  const mark = useRef<HTMLElement>(null)
  useEffect(() => {
    const watcher = new IntersectionObserver(([look]) => onPass(!look?.isIntersecting), { root: scrollerOf(mark.current) })
    if (mark.current) watcher.observe(mark.current)
    return () => watcher.disconnect()
  }, [onPass])
  return <i ref={mark} className="pointer-events-none absolute top-0 left-0 w-1" style={{ height: depth }} />
}
