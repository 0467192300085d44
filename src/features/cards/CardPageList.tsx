import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { ListFooter } from '~/ui/list/paging/ListFooter'
import { Scroller } from '~/ui/list/Scroller'
import { goShopping } from '~/ui/state/EmptyStateView'
import { useLoadedAnnouncement } from '~/ui/state/hooks/useLoadedAnnouncement'
import { PendingView } from '~/ui/state/PendingView'
import type { CardPage } from './CardPage'
import { PageCards } from './PageCards'
import { CardPageSkeleton } from './page/CardPageSkeleton'
import { NoCards } from './page/NoCards'

interface CardPageListProps {
  page: CardPage
  target?: string
}

export const CardPageList = observer(function CardPageList({ page, target }: CardPageListProps) {
  const scroller = useRef<HTMLDivElement>(null)
  useLoadedAnnouncement(page.hasLoaded)
  const isEmpty = page.hasLoaded && !page.cards.length
  return (
    <Scroller ref={scroller} onRefresh={page.refresh}>
      {!page.hasLoaded && (
        <PendingView failure={page.failure} onRetry={page.refresh} fallbackAction={goShopping}>
          <CardPageSkeleton />
        </PendingView>
      )}
      {isEmpty && <NoCards action={goShopping} />}
      <PageCards page={page} target={target} countsDetails />
      {page.hasMore && <ListFooter list={page} scroller={scroller} />}
    </Scroller>
  )
})
