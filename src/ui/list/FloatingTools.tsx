import { ArrowUp, ChevronRight, EllipsisVertical, type LucideProps } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react'
import { Art } from '~/ui/art/Art'
import type { ArtName } from '~/ui/art/library'
import { smoothScrollToTop } from './smoothScroll'

interface FloatingTool {
  ariaLabel: string
  /** Needs a round white background. */
  art: ArtName
  isOn?: boolean
  onClick: () => unknown
}

/** The buttons are narrow enough to cover no price. */
export function FloatingTools({ tools }: { tools: (FloatingTool | false)[] }) {
  const column = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const { isScrolling, isDeep } = useScrolling(column)
  const visibleTools = tools.filter((tool) => tool !== false)
  const areMany = visibleTools.length > 2
  const atEdge = areMany && isOpen ? [] : visibleTools.slice(0, 2)
  const toTop = () => {
    const scroller = listBeside(column)
    if (scroller) smoothScrollToTop(scroller)
  }
  return (
    <aside
      ref={column}
      className={`pointer-events-none absolute right-0 bottom-[calc(28px+env(safe-area-inset-bottom))] z-5 flex flex-col items-end gap-9 transition-transform duration-250 will-change-transform *:pointer-events-auto motion-reduce:transition-none ${isScrolling ? 'translate-x-70' : ''}`}
    >
      {areMany && isOpen && (
        <div className="mr-15 flex flex-col gap-9">
          {visibleTools.map((tool) => (
            <RoundTool key={tool.ariaLabel} {...tool} />
          ))}
        </div>
      )}
      <div className="fade-in rounded-l-12 bg-white shadow-float">
        {atEdge.map(({ art, ...tool }) => (
          <EdgeTool key={tool.ariaLabel} {...tool}>
            {/* Crops the icon's round background. */}
            <Art name={art} viewBox="8 8 29 29" className="size-22" />
          </EdgeTool>
        ))}
        {areMany && (
          <EdgeTool ariaLabel={isOpen ? '收起' : '更多'} isOpen={isOpen} onClick={() => setIsOpen(!isOpen)}>
            {isOpen ? <ChevronRight {...line} /> : <EllipsisVertical {...line} />}
          </EdgeTool>
        )}
        {isDeep && (
          <EdgeTool ariaLabel="回到顶部" onClick={toTop}>
            <ArrowUp {...line} />
          </EdgeTool>
        )}
      </div>
    </aside>
  )
}

const RoundTool = ({ ariaLabel, art, isOn, onClick }: FloatingTool) => (
  <button
    className="fade-in relative size-45 active:opacity-60"
    aria-label={ariaLabel}
    aria-pressed={isOn}
    onClick={() => onClick()}
  >
    <Art name={art} className="size-45 drop-shadow-md" />
  </button>
)

const line = { size: 18, strokeWidth: 1.75 } satisfies LucideProps

interface EdgeToolProps extends Omit<FloatingTool, 'art'> {
  isOpen?: boolean
  children: ReactNode
}

const EdgeTool = ({ ariaLabel, isOn, isOpen, onClick, children }: EdgeToolProps) => (
  <button
    className="tap-margin-12/0 grid h-44 w-22 place-items-center -outline-offset-2 before:right-0 active:opacity-50"
    aria-label={ariaLabel}
    aria-pressed={isOn}
    aria-expanded={isOpen}
    onClick={() => onClick()}
  >
    {children}
  </button>
)

const listBeside = ({ current }: RefObject<HTMLElement | null>) => current?.parentElement?.querySelector<HTMLElement>('.scroller')

function useScrolling(column: RefObject<HTMLElement | null>) {
  const [state, setState] = useState({ isScrolling: false, isDeep: false })
  useEffect(() => {
    const scroller = listBeside(column)
    if (!scroller) return
    let timer: ReturnType<typeof setTimeout>
    const put = (isScrolling: boolean) => {
      const isDeep = scroller.scrollTop >= 100
      setState((last) => (last.isScrolling === isScrolling && last.isDeep === isDeep ? last : { isScrolling, isDeep }))
    }
    const onScroll = () => {
      clearTimeout(timer)
      timer = setTimeout(put, 300, false)
      put(true)
    }
    scroller.addEventListener('scroll', onScroll, { passive: true })
    return () => {
      clearTimeout(timer)
      scroller.removeEventListener('scroll', onScroll)
    }
  }, [column])
  return state
}
