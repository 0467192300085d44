import { type ReactNode, useEffect, useRef } from 'react'
import { scrollerOf } from '~/ui/list/Scroller'

const pauseAfterScroll = 350

/** Floats above the `BottomBar`, which must come later in the markup. */
export function FloatingColumn({ children }: { children: ReactNode }) {
  const column = useRef<HTMLElement>(null)
  useEffect(() => {
    const scroller = scrollerOf(column.current)
    let timer: ReturnType<typeof setTimeout> | undefined
    const comeBack = () => column.current?.removeAttribute('data-aside')
    const stepAside = () => {
      column.current?.setAttribute('data-aside', '')
      clearTimeout(timer)
      timer = setTimeout(comeBack, pauseAfterScroll)
    }
    scroller?.addEventListener('scroll', stepAside, { passive: true })
    return () => {
      clearTimeout(timer)
      comeBack()
      scroller?.removeEventListener('scroll', stepAside)
    }
  }, [])
  return (
    <aside
      ref={column}
      className="pointer-events-none sticky bottom-[calc(60px+var(--foot))] z-9 h-0 shrink-0 transition duration-250 will-change-transform data-aside:translate-x-full data-aside:opacity-0 motion-reduce:transition-none"
    >
      <div className="absolute inset-x-0 -bottom-3 flex flex-col items-end gap-9 px-15 *:pointer-events-auto">{children}</div>
    </aside>
  )
}
