import { ChevronRight } from 'lucide-react'
import type { ReactNode, RefObject } from 'react'
import { Art } from '~/ui/art/Art'
import { CountBadge } from '~/ui/text/tags/CountBadge'

interface EntryCardProps {
  ref?: RefObject<HTMLElement | null>
  title: string
  /** Classes of its ground, and of the pale circle in its corner. */
  ground: string
  circle: string
  /** What a tap on the title leads to. */
  onAll: () => void
  children: ReactNode
}

/** Entries to one list, each to a part of it. */
export const EntryCard = ({ ref, title, ground, circle, onAll, children }: EntryCardProps) => (
  <section ref={ref} className={`relative isolate mx-12 mt-12 shrink-0 overflow-hidden rounded-12 ${ground}`}>
    <i className={`-top-92 -left-58 -z-1 absolute size-208 rounded-full ${circle}`} />
    <button className="flex h-48 w-full items-center px-15 active:opacity-60" onClick={onAll}>
      <h2 className="flex-1 text-left font-semibold text-15">{title}</h2>
      <span className="text-13">全部</span>
      <ChevronRight className="-mr-4" size={16} strokeWidth={1.5} aria-hidden />
    </button>
    <div className="flex px-4 pb-15">{children}</div>
  </section>
)

interface MineEntryTileProps {
  label: string
  icon: string
  count?: number
  onClick: () => void
}

export const MineEntryTile = ({ label, icon, count, onClick }: MineEntryTileProps) => (
  <button
    className="grid min-w-0 flex-1 content-start justify-items-center gap-6 py-4 text-12 active:opacity-60"
    onClick={onClick}
  >
    <span className="relative">
      <Art name={icon} className="size-30" />
      <span className="-top-5 absolute left-21">
        <CountBadge count={count} max={Number.POSITIVE_INFINITY} />
      </span>
    </span>
    <span className="-mx-2 text-balance leading-15">{label}</span>
  </button>
)
