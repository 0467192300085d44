import { observer } from 'mobx-react-lite'
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { FailureView } from '~/ui/state/FailureView'
import type { DrawItem, ItemsHandle } from './items'
import { ListFooter } from './ListFooter'
import type { Paged } from './Paged'
import { Rows } from './Rows'
import { Scroller, type ScrollerProps } from './Scroller'
import { Waterfall } from './Waterfall'

export interface ListHandle extends ItemsHandle {
  scrollToTop: () => void
}

interface PagedListProps<Item extends object> extends Pick<ScrollerProps, 'refreshTexts' | 'className'> {
  list: Paged<Item>
  ref?: Ref<ListHandle>
  /** Cards of one height side by side. */
  columns?: number
  /** For cards of unequal heights in two columns: about how high a card is, in parts of its width. */
  heightOf?: (item: Item) => number
  /** Space between cards, and beside them. A list without columns leaves both to its rows. */
  gap?: number
  inset?: number
  /** What scrolls above the items. A sticky part of it stays at the top all the way down. */
  header?: ReactNode
  /** Stands for the items until the first page is there. */
  skeleton?: ReactNode
  /** Stands for them when there are none. */
  empty?: ReactNode
  /** Said under the last item. */
  end?: ReactNode
  /** What pulling down does, in place of reading the list anew. `null`: the list cannot be pulled. */
  onRefresh?: (() => Promise<unknown>) | null
  /** Draws an item, with a `key`. A drawn item stays as it is until the item or this function changes. */
  children: DrawItem<Item>
}

/** The list that the back end hands out page by page, with all that belongs to it. */
export const PagedList = observer(function PagedList<Item extends object>({
  list,
  ref,
  columns = 1,
  heightOf,
  gap = 10,
  inset = 15,
  header,
  skeleton,
  empty = <EmptyStateView text="这里什么都没有" />,
  end,
  onRefresh = list.refresh,
  children,
  ...rest
}: PagedListProps<Item>) {
  const scroller = useRef<HTMLDivElement>(null)
  const items = useRef<ItemsHandle>(null)
  useImperativeHandle(ref, () => ({
    scrollToTop: () => scroller.current && glideToTop(scroller.current),
    scrollToItem: (index, barHeight) => items.current?.scrollToItem(index, barHeight),
  }))
  const shared = { ref: items, scroller, items: list.items, draw: children, gap, inset }
  return (
    <Scroller ref={scroller} onRefresh={onRefresh ?? undefined} {...rest}>
      {header}
      {!list.hasLoaded && list.failure ? (
        <FailureView message={list.failure} onRetry={list.refresh} />
      ) : !list.hasLoaded && skeleton ? (
        skeleton
      ) : list.isEmpty ? (
        empty
      ) : (
        <>
          {heightOf ? <Waterfall {...shared} heightOf={heightOf} /> : <Rows {...shared} columns={columns} />}
          <ListFooter list={list} scroller={scroller} end={end} />
        </>
      )}
    </Scroller>
  )
})

/** From far down it first jumps near, so that the way is short. */
export function glideToTop(scroller: HTMLElement) {
  const still = matchMedia('(prefers-reduced-motion: reduce)').matches
  scroller.scrollTop = Math.min(scroller.scrollTop, scroller.clientHeight * 2)
  scroller.scrollTo({ top: 0, behavior: still ? 'instant' : 'smooth' })
}
