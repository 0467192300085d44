import type { ReactNode, RefObject } from 'react'
import { Art } from '~/ui/art/Art'
import type { ArtName } from '~/ui/art/library'
import { Tappable } from '~/ui/input/Tappable'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { CountBadge } from '~/ui/text/tags/CountBadge'

interface EntryCardProps {
  ref?: RefObject<HTMLElement | null>
  title: string
  /** A class that sets `--dot`, the colour of the dot behind each icon. */
  dot: string
  onAll: () => void
  children: ReactNode
}

export const EntryCard = ({ ref, title, dot, onAll, children }: EntryCardProps) => (
  <Section ref={ref} className={`shrink-0 px-15 pb-8 ${dot}`}>
    <Tappable className="-mx-15 px-15 pt-12 pb-6 tapped:opacity-60" onClick={onAll}>
      <SectionHeader title={title} more="全部" onMore={onAll} />
    </Tappable>
    <div className="-mx-8 grid grid-cols-5">{children}</div>
  </Section>
)

interface MineEntryTileProps {
  label: string
  icon: ArtName
  count?: number
  /** Whether something here waits for the user and costs storage time, so that the button is highlighted. */
  waits?: boolean
  onClick: () => void
}

export const MineEntryTile = ({ label, icon, count, waits, onClick }: MineEntryTileProps) => (
  <button
    className={`grid min-w-0 content-start justify-items-center gap-6 rounded-12 pt-10 pb-8 text-[min(var(--text-12),4.6vw)] active:opacity-60 ${waits ? 'bg-butter font-semibold' : ''}`}
    onClick={onClick}
  >
    <span className="relative isolate">
      <Art name={icon} className="peer size-28" />
      {/* The dot behind the icon shows once the icon is loaded. */}
      <i className="absolute -right-2 -bottom-1 -z-1 size-17 rounded-full bg-(--dot) peer-empty:hidden" />
      <span className="absolute -top-5 left-20">
        <CountBadge count={count} max={Number.POSITIVE_INFINITY} />
      </span>
    </span>
    <span className="text-balance leading-16">{label}</span>
  </button>
)
