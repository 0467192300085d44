import { observer } from 'mobx-react-lite'
import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { FailureView } from '~/ui/state/FailureView'
import { GridSkeleton, ListSkeleton } from '~/ui/state/skeletons'
import { glideToTop } from './glide'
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
  skeleton = columns > 1 || heightOf ? <GridSkeleton /> : <ListSkeleton />,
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
  const content = () => {
    if (!list.hasLoaded && list.failure)
      return (
        <Alone>
          <FailureView message={list.failure} onRetry={list.refresh} />
        </Alone>
      )
    if (!list.hasLoaded) return skeleton
    if (list.isEmpty) return <Alone>{empty}</Alone>
    return (
      <>
        {heightOf ? <Waterfall {...shared} heightOf={heightOf} /> : <Rows {...shared} columns={columns} />}
        <ListFooter list={list} scroller={scroller} end={end} />
      </>
    )
  }
  return (
    <Scroller ref={scroller} onRefresh={onRefresh ?? undefined} {...rest}>
      {header}
      {content()}
    </Scroller>
  )
})

/** Takes the room that the header leaves. */
const Alone = ({ children }: { children: ReactNode }) => <div className="grid flex-1">{children}</div>
