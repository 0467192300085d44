import { type ReactNode, useEffect, useRef, useState } from 'react'
import { scrollerOf } from './Scroller'

const minMovement = 8

export function AutoHideBar({ className = '', children }: { className?: string; children: ReactNode }) {
  const bar = useRef<HTMLDivElement>(null)
  const [isAway, setIsAway] = useState(false)
  useEffect(() => {
    const scroller = scrollerOf(bar.current)
    if (!scroller) return
    let last = scroller.scrollTop
    const follow = () => {
      const top = scroller.scrollTop
      if (Math.abs(top - last) < minMovement && top > 0) return
      setIsAway(top > last && top > (bar.current?.offsetHeight ?? 0))
      last = top
    }
    scroller.addEventListener('scroll', follow, { passive: true })
    return () => scroller.removeEventListener('scroll', follow)
  }, [])
  return (
    <div
      ref={bar}
      data-away={isAway || undefined}
      className={`sticky top-0 z-5 shrink-0 transition-transform duration-300 will-change-transform focus-within:translate-y-0! motion-reduce:transition-none ${isAway ? '-translate-y-full' : ''} ${className}`}
    >
      {children}
    </div>
  )
}
