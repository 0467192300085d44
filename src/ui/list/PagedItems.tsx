import { observer } from 'mobx-react-lite'
import type { ReactNode, Ref, RefObject } from 'react'
import type { DrawItem, ItemsHandle } from '~/ui/list/rows/items'
import { Rows } from '~/ui/list/rows/Rows'
import { Waterfall } from '~/ui/list/rows/Waterfall'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { FailureView } from '~/ui/state/FailureView'
import { GridSkeleton, ListSkeleton } from '~/ui/state/skeletons'
import { ListFooter } from './ListFooter'
import type { Paged } from './Paged'

export interface PagedItemsProps<Item extends object> {
  list: Paged<Item>
  /** Cards of one height side by side. */
  columns?: number
  /** For cards of unequal heights in two columns: about how high a card is, in parts of its width. */
  heightOf?: (item: Item) => number
  /** Space between cards, and beside them. A list without columns leaves both to its rows. */
  gap?: number
  inset?: number
  /** Stands for the items until the first page is there. */
  skeleton?: ReactNode
  /** Stands for them when there are none. */
  empty?: ReactNode
  /** Said under the last item. */
  end?: ReactNode
  /** Draws an item, with a `key`. A drawn item stays as it is until the item or this function changes. */
  children: DrawItem<Item>
}

/** The items of a paged list, or what stands in for them, for any place in a scroller. */
export const PagedItems = observer(function PagedItems<Item extends object>({
  list,
  ref,
  scroller,
  columns = 1,
  heightOf,
  gap = 10,
  inset = 15,
  skeleton = columns > 1 || heightOf ? <GridSkeleton /> : <ListSkeleton />,
  empty = <EmptyStateView picture="assets/error/error_apply_goods.png" text="这里什么都没有" />,
  end,
  children,
}: PagedItemsProps<Item> & { ref?: Ref<ItemsHandle>; scroller: RefObject<HTMLElement | null> }) {
  if (!list.hasLoaded && list.failure)
    return (
      <Alone>
        <FailureView message={list.failure} onRetry={list.refresh} />
      </Alone>
    )
  if (!list.hasLoaded) return skeleton
  if (list.isEmpty) return <Alone>{empty}</Alone>
  const shared = { ref, items: list.items, draw: children, gap, inset }
  return (
    <>
      {heightOf ? <Waterfall {...shared} heightOf={heightOf} /> : <Rows {...shared} columns={columns} />}
      <ListFooter list={list} scroller={scroller} end={end} />
    </>
  )
})

/** Takes the room that is left. */
const Alone = ({ children }: { children: ReactNode }) => <div className="grid flex-1">{children}</div>
