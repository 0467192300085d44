import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react'
import { Art } from '~/ui/art/Art'
import { glideToTop } from './glide'

interface FloatingToolProps {
  /** What it does, for a screen reader. */
  name: string
  art: string
  isOn?: boolean
  onClick: () => unknown
}

/** A round button over a list. */
export const FloatingTool = ({ name, art, isOn, onClick }: FloatingToolProps) => (
  <button className="fade-in relative size-45 active:opacity-60" aria-label={name} aria-pressed={isOn} onClick={() => onClick()}>
    <Art name={art} className="size-45 drop-shadow-md" />
  </button>
)

/**
 * Round buttons at the lower right of the list that they stand beside. Several wait behind one that shows them, and the last leads
 * back to the top. They step aside while the list scrolls.
 */
export function FloatingTools({ children }: { children: (ReactNode | false)[] }) {
  const column = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const { isScrolling, isDeep } = useScrolling(column)
  const tools = children.filter(Boolean)
  const areMany = tools.length > 1
  const toTop = () => {
    const scroller = listBeside(column)
    if (scroller) glideToTop(scroller)
  }
  return (
    <aside
      ref={column}
      className={`pointer-events-none absolute right-15 bottom-[calc(28px+env(safe-area-inset-bottom))] z-5 flex flex-col gap-9 transition-transform duration-250 will-change-transform *:pointer-events-auto motion-reduce:transition-none ${isScrolling ? 'translate-x-70' : ''}`}
    >
      {(isOpen || !areMany) && tools}
      {areMany && (
        <FloatingTool
          name={isOpen ? '收起' : '更多'}
          art="assets/search/more_icon.png"
          isOn={isOpen}
          onClick={() => setIsOpen(!isOpen)}
        />
      )}
      {isDeep && <FloatingTool name="回到顶部" art="assets/search/back_top_icon.png" onClick={toTop} />}
    </aside>
  )
}

const listBeside = ({ current }: RefObject<HTMLElement | null>) => current?.parentElement?.querySelector<HTMLElement>('.scroller')

/** Whether the list beside moves, and whether its top is far away. */
function useScrolling(column: RefObject<HTMLElement | null>) {
  const [state, setState] = useState({ isScrolling: false, isDeep: false })
  useEffect(() => {
    const scroller = listBeside(column)
    if (!scroller) return
    let rest: ReturnType<typeof setTimeout>
    const put = (isScrolling: boolean) => {
      const isDeep = scroller.scrollTop >= 100
      setState((last) => (last.isScrolling === isScrolling && last.isDeep === isDeep ? last : { isScrolling, isDeep }))
    }
    const hear = () => {
      clearTimeout(rest)
      rest = setTimeout(put, 300, false)
      put(true)
    }
    scroller.addEventListener('scroll', hear, { passive: true })
    return () => {
      clearTimeout(rest)
      scroller.removeEventListener('scroll', hear)
    }
  }, [column])
  return state
}
