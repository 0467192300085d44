import { observer } from 'mobx-react-lite'
import { type ReactNode, useRef } from 'react'
import { ListFooter } from '~/ui/list/ListFooter'
import { Scroller } from '~/ui/list/Scroller'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'
import { FailureView } from '~/ui/state/FailureView'
import type { CardPage } from './CardPage'
import { CardPageSkeleton } from './CardPageSkeleton'
import { PageCards } from './PageCards'

interface CardPageListProps {
  page: CardPage
  /** Begins at this card. */
  target?: string
  /** What follows the last card. */
  trailing?: ReactNode
}

/** A page of cards that scrolls, with all that belongs to it. */
export const CardPageList = observer(function CardPageList({ page, target, trailing }: CardPageListProps) {
  const scroller = useRef<HTMLDivElement>(null)
  const isEmpty = page.hasLoaded && !page.cards.length && !trailing
  return (
    <Scroller ref={scroller} onRefresh={page.refresh}>
      {!page.hasLoaded && (page.failure ? <FailureView message={page.failure} onRetry={page.refresh} /> : <CardPageSkeleton />)}
      {isEmpty && <EmptyStateView picture="assets/error/error_empty_order.png" text="活动还在准备中" action={goShopping} />}
      <PageCards page={page} target={target} />
      {page.hasMore && <ListFooter list={page} scroller={scroller} />}
      {page.hasLoaded && trailing}
    </Scroller>
  )
})
