import { observer } from 'mobx-react-lite'
import { Fragment, type ReactNode, type Ref, type RefObject, useCallback } from 'react'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { useLoadedAnnouncement } from '~/ui/state/hooks/useLoadedAnnouncement'
import { PendingView } from '~/ui/state/PendingView'
import { GridSkeleton, ListSkeleton, Skeleton } from '~/ui/state/skeletons'
import { ItemGrid } from '../rows/ItemGrid'
import type { ItemsHandle, ItemsProps } from '../rows/items'
import { Waterfall } from '../rows/Waterfall'
import { ListFooter } from './ListFooter'
import type { PagedQuery } from './PagedQuery'

export interface PagedItemsProps<Item extends object> {
  list: PagedQuery<Item>
  columns?: number
  /** For two columns of cards of different heights: estimates a card's height, as a multiple of its width. */
  heightOf?: (item: Item) => number
  /** `inset` is the space beside the cards. A list without columns leaves both to its rows. */
  gap?: number
  inset?: number
  /** A typical item. Until the first page arrives, the list's skeleton consists of this item. */
  sample?: Item
  empty?: ReactNode
  end?: ReactNode
  /** Isn't called again until the item or this function changes. */
  children: (item: Item, index: number) => ReactNode
}

/** For a list inside another scroller. A `PagedList` has its own. */
export const PagedItems = observer(function PagedItems<Item extends object>({
  list,
  ref,
  scroller,
  columns = 1,
  heightOf,
  gap = 10,
  inset = 15,
  sample,
  empty = <EmptyStateView picture="error_apply_goods" text="这里什么都没有" />,
  end,
  children,
}: PagedItemsProps<Item> & { ref?: Ref<ItemsHandle>; scroller: RefObject<HTMLElement | null> }) {
  useAutoRefresh(list.request, list.catchUp)
  useLoadedAnnouncement(list.hasLoaded)
  const renderItem = useCallback(
    (item: Item, index: number) => <Fragment key={list.keyOf(item, index)}>{children(item, index)}</Fragment>,
    [list, children],
  )
  if (!list.hasLoaded)
    return (
      <PendingView failure={list.failure} onRetry={list.refresh}>
        {sample ? (
          <Samples columns={heightOf ? 2 : columns} gap={gap} inset={inset}>
            {children(sample, 0)}
          </Samples>
        ) : columns > 1 || heightOf ? (
          <GridSkeleton />
        ) : (
          <ListSkeleton />
        )}
      </PendingView>
    )
  if (list.isEmpty) return empty
  const shared = { ref, list, items: list.items, renderItem, gap, inset } satisfies ItemsProps<Item>
  return (
    <>
      {heightOf ? <Waterfall {...shared} heightOf={heightOf} /> : <ItemGrid {...shared} columns={columns} />}
      <ListFooter list={list} scroller={scroller} end={end} />
    </>
  )
})

interface SamplesProps {
  columns: number
  gap: number
  inset: number
  children: ReactNode
}

const Samples = ({ columns, gap, inset, children }: SamplesProps) =>
  columns > 1 ? (
    <div style={{ padding: `0 ${inset}px` }}>
      <Skeleton count={columns * 4} style={{ display: 'grid', gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`, gap }}>
        {children}
      </Skeleton>
    </div>
  ) : (
    <Skeleton count={8}>{children}</Skeleton>
  )
