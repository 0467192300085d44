import { ArrowUp, ChevronRight, EllipsisVertical, type LucideIcon } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react'
import { Art } from '~/ui/art/Art'
import { glideToTop } from './glide'

interface FloatingToolProps {
  /** What the button does, for a screen reader. */
  name: string
  art: string
  isOn?: boolean
  onClick: () => unknown
}

/** A round button that floats over a list. */
export const FloatingTool = ({ name, art, isOn, onClick }: FloatingToolProps) => (
  <button className="fade-in relative size-45 active:opacity-60" aria-label={name} aria-pressed={isOn} onClick={() => onClick()}>
    <Art name={art} className="size-45 drop-shadow-md" />
  </button>
)

/**
 * Round buttons that float at the lower right of the list beside them. Three or more hide behind a narrow button at the edge, where it
 * covers no price. Another narrow button leads back to the top. All of them step aside while the list scrolls.
 */
export function FloatingTools({ children }: { children: (ReactNode | false)[] }) {
  const column = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const { isScrolling, isDeep } = useScrolling(column)
  const tools = children.filter(Boolean)
  const areMany = tools.length > 2
  const toTop = () => {
    const scroller = listBeside(column)
    if (scroller) glideToTop(scroller)
  }
  return (
    <aside
      ref={column}
      className={`pointer-events-none absolute right-0 bottom-[calc(28px+env(safe-area-inset-bottom))] z-5 flex flex-col items-end gap-9 transition-transform duration-250 will-change-transform *:pointer-events-auto motion-reduce:transition-none ${isScrolling ? 'translate-x-70' : ''}`}
    >
      {(isOpen || !areMany) && <div className="mr-15 flex flex-col gap-9">{tools}</div>}
      {(areMany || isDeep) && (
        <div className="fade-in rounded-l-12 bg-white shadow-float">
          {areMany && (
            <EdgeTool
              name={isOpen ? '收起' : '更多'}
              Icon={isOpen ? ChevronRight : EllipsisVertical}
              isOn={isOpen}
              onClick={() => setIsOpen(!isOpen)}
            />
          )}
          {isDeep && <EdgeTool name="回到顶部" Icon={ArrowUp} onClick={toTop} />}
        </div>
      )}
    </aside>
  )
}

/** A narrow button at the edge of the screen, hardly wider than the space beside the cards. */
const EdgeTool = ({ name, Icon, isOn, onClick }: Omit<FloatingToolProps, 'art'> & { Icon: LucideIcon }) => (
  <button
    className="relative grid h-44 w-22 place-items-center before:absolute before:inset-y-0 before:right-0 before:-left-20 active:opacity-50"
    aria-label={name}
    aria-expanded={isOn}
    onClick={() => onClick()}
  >
    <Icon size={18} strokeWidth={1.75} />
  </button>
)

const listBeside = ({ current }: RefObject<HTMLElement | null>) => current?.parentElement?.querySelector<HTMLElement>('.scroller')

/** Whether the list beside the buttons is scrolling, and whether it is scrolled far down. */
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
