import { observer } from 'mobx-react-lite'
import { type ComponentProps, type ReactNode, type RefObject, useRef } from 'react'
import { Scroller } from '~/ui/list/Scroller'
import { useLoadedAnnouncement } from '~/ui/state/hooks/useLoadedAnnouncement'
import { PendingView } from '~/ui/state/PendingView'
import type { CardPage } from './CardPage'
import { PageCards } from './PageCards'
import { CardPageSkeleton } from './page/CardPageSkeleton'
import { NoCards } from './page/NoCards'

interface CardsAndMoreProps extends Pick<ComponentProps<typeof PageCards>, 'countsDetails'> {
  cards: CardPage
  onRefresh: () => Promise<unknown>
  /** The list below is useful without the cards, so it shows even if they can't be loaded. */
  isUsefulAlone?: boolean
  children: (scroller: RefObject<HTMLDivElement | null>) => ReactNode
}

export const CardsAndMore = observer(function CardsAndMore({
  cards,
  onRefresh,
  isUsefulAlone,
  countsDetails,
  children,
}: CardsAndMoreProps) {
  const scroller = useRef<HTMLDivElement>(null)
  useLoadedAnnouncement(cards.hasLoaded)
  if (!cards.cards.length && !isUsefulAlone) {
    const isEmpty = cards.hasLoaded && !cards.hasMore
    const again = { text: '重新加载', act: onRefresh, busy: cards.isLoading }
    return isEmpty ? (
      <NoCards action={again} />
    ) : (
      <PendingView failure={cards.isLoading ? '' : cards.failure} onRetry={onRefresh}>
        <CardPageSkeleton />
      </PendingView>
    )
  }
  return (
    <Scroller ref={scroller} className="[container-type:size]" onRefresh={onRefresh}>
      {/* Bars among the cards stay at the top only while this element is on the screen, and so leave with the last card. */}
      <div>
        <PageCards page={cards} countsDetails={countsDetails} />
      </div>
      {children(scroller)}
    </Scroller>
  )
})
