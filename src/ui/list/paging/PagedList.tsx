import { observer } from 'mobx-react-lite'
import { type ReactNode, type Ref, useRef } from 'react'
import type { ItemsHandle } from '../rows/items'
import { Scroller, type ScrollerProps } from '../Scroller'
import { PagedItems, type PagedItemsProps } from './PagedItems'
import type { PagedQuery } from './PagedQuery'

interface PagedListProps<Item extends object> extends PagedItemsProps<Item>, Pick<ScrollerProps, 'refreshTexts' | 'className'> {
  list: PagedQuery<Item>
  ref?: Ref<ItemsHandle>
  /** Scrolls with the items, above them. A sticky part of it stays at the top. */
  header?: ReactNode
  /** By default, pulling the list down reloads it. `null`: it can't be pulled. */
  onRefresh?: (() => Promise<unknown>) | null
}

export const PagedList = observer(function PagedList<Item extends object>({
  list,
  ref,
  header,
  onRefresh = list.refresh,
  refreshTexts,
  className,
  ...items
}: PagedListProps<Item>) {
  const scroller = useRef<HTMLDivElement>(null)
  return (
    <Scroller ref={scroller} list={list} onRefresh={onRefresh ?? undefined} refreshTexts={refreshTexts} className={className}>
      {header}
      {((items.columns ?? 1) > 1 || items.heightOf) && <div className="h-10 shrink-0" />}
      <PagedItems list={list} ref={ref} scroller={scroller} {...items} />
    </Scroller>
  )
})
