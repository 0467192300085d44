import { observer } from 'mobx-react-lite'
import { memo, useEffect, useState } from 'react'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { CardView } from './CardList'
import { type CardPage, cardsOnFirstScreen } from './CardPage'
import type { Card, CardViewProps } from './card'
import { CardPlaces, CardPlacesProvider, staysOnTop } from './page/CardPlaces'
import { trackCardEvent } from './statistics'

interface PageCardsProps {
  page: CardPage
  /** Id of a card to which the page scrolls when it opens. */
  target?: string
  /** Reports taps with all details, and not only their value. */
  countsDetails?: boolean
}

/**
 * The cards of a page, for any place in a scroller. Bars among them stay at the top while the scroller's other content passes.
 */
export const PageCards = observer(function PageCards({ page, target, countsDetails }: PageCardsProps) {
  const [places] = useState(() => {
    const newPlaces = new CardPlaces(page)
    if (target) newPlaces.startAt(target)
    return newPlaces
  })
  // The back end leaves out goods that the user has blocked, so the cards are reloaded after that.
  useAppEvents(page.catchUp, 'block')
  const { isReloadDue, notice } = page
  useEffect(() => {
    if (isReloadDue) void page.catchUp()
  }, [page, isReloadDue])
  useEffect(() => {
    if (notice) page.showNotice()
  }, [page, notice])
  // Reloaded bars have no marked tab yet.
  useEffect(places.handleScroll, [places, page.cards])
  const renderedCount = useGrowing(page.cards.length)
  const keyOf = keys()
  const openingIndex = page.cards.findIndex(page.tabs.isAwaiting)
  return (
    <CardPlacesProvider value={places}>
      <i ref={places.attach} />
      {page.cards.slice(0, renderedCount).map((card, index) => (
        <PlacedCard
          key={keyOf(card)}
          places={places}
          card={card}
          isLeaving={openingIndex >= 0 && index > openingIndex}
          countsDetails={countsDetails}
        />
      ))}
    </CardPlacesProvider>
  )
})

/** How many cards are drawn: a screenful at once, and three more with each frame. Drawing all at once would take too long. */
function useGrowing(count: number) {
  const [renderedCount, setRenderedCount] = useState(cardsOnFirstScreen)
  useEffect(() => {
    if (renderedCount >= count) return
    const frame = requestAnimationFrame(() => setRenderedCount(renderedCount + 3))
    return () => cancelAnimationFrame(frame)
  }, [renderedCount, count])
  return renderedCount
}

/**
 * Gives each card a key that stays the same after a reload, so that the card keeps its state. Cards with the same ids are also
 * numbered.
 */
function keys() {
  const counts = new Map<string, number>()
  return ({ type, page_id, page_card_id }: Card) => {
    const id = `${type} ${page_id} ${page_card_id}`
    const count = counts.get(id) ?? 0
    counts.set(id, count + 1)
    return `${id} ${count}`
  }
}

interface PlacedCardProps extends Pick<PageCardsProps, 'countsDetails'> {
  places: CardPlaces
  card: Card
  /** The cards of another tab are about to replace this card. */
  isLeaving: boolean
}

const PlacedCard = memo(function PlacedCard({ places, card, isLeaving, countsDetails }: PlacedCardProps) {
  const start = (element: HTMLElement | null) => (element ? places.addStart(card, element) : undefined)
  const count: CardViewProps<unknown, unknown>['onCardClick'] = (value, extra) => trackCardEvent(card, value, extra)
  const view = <CardView card={card} onCardClick={countsDetails ? count : undefined} />
  const leavingClass = isLeaving ? 'opacity-40 transition-opacity delay-200' : ''
  if (!staysOnTop(card))
    return (
      <div ref={start} className={`relative ${leavingClass}`}>
        {view}
      </div>
    )
  return (
    <>
      <i ref={start} />
      <div ref={(element) => (element ? places.addBar(card, element) : undefined)} className={`sticky top-0 z-2 ${leavingClass}`}>
        {view}
      </div>
    </>
  )
})
