import { observer } from 'mobx-react-lite'
import { Fragment, type ReactNode, type RefObject } from 'react'
import { Section } from '~/ui/layout/Section'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { PendingView } from '~/ui/state/PendingView'
import { Skeleton } from '~/ui/state/skeletons'
import { VirtualRows } from '../rows/VirtualRows'
import { TransactionRow } from '../TransactionRow'
import { ListFooter } from './ListFooter'
import { groupByMonth, latestFirst } from './months'
import type { PagedQuery } from './PagedQuery'

interface MonthListProps<Item> {
  list: PagedQuery<Item>
  /** Returns a text that begins with the year and the month. */
  timeOf: (item: Item) => string
  /** Puts the latest month on top, in any order of the items. */
  sorts?: boolean
  scroller: RefObject<HTMLElement | null>
  empty?: ReactNode
  end?: ReactNode
  children: (item: Item) => ReactNode
}

export const MonthList = observer(function MonthList<Item>(props: MonthListProps<Item>) {
  const { list, timeOf, sorts, scroller, empty, end, children } = props
  useAutoRefresh(list.request, list.catchUp)
  if (!list.hasLoaded)
    return (
      <PendingView failure={list.failure} onRetry={list.refresh}>
        <MonthSkeleton />
      </PendingView>
    )
  if (list.isEmpty && empty) return empty
  const grouped = groupByMonth(list.items, timeOf)
  const months = sorts ? latestFirst(grouped) : grouped
  const setVisibleRange = (from: number, to: number) => {
    const visibleItems = new Set(months.slice(from, to).flatMap(({ items }) => items))
    const isNear = (item: Item) => visibleItems.has(item)
    list.setVisibleRange(list.items.findIndex(isNear), list.items.findLastIndex(isNear) + 1)
  }
  return (
    <>
      <VirtualRows
        onRangeChange={setVisibleRange}
        rows={months.map(({ year, month, items }) => (
          <div key={year + month} className="flow-root">
            <Section className="px-15 pb-4">
              <Month year={year} month={month} />
              {items.map((item, index) => (
                <Fragment key={list.keyOf(item, index)}>{children(item)}</Fragment>
              ))}
            </Section>
          </div>
        ))}
      />
      <ListFooter list={list} scroller={scroller} end={end} />
    </>
  )
})

const Month = ({ year, month }: { year: string; month: string }) => (
  <h2 className="sticky top-0 z-1 bg-white pt-12 pb-4 text-16 text-slate tabular-nums empty:hidden">
    {year && (
      <>
        <span>{year}</span> / <b className="font-semibold text-ink">{month}</b>
      </>
    )}
  </h2>
)

export const MonthSkeleton = () => (
  <Skeleton>
    <Section className="px-15 pb-4">
      <Month year="2025" month="12" />
      {Array.from({ length: 12 }, (_, index) => (
        <TransactionRow key={index} reason="订单支付" time="2025.12.28 08:12" amount={-1780} />
      ))}
    </Section>
  </Skeleton>
)
