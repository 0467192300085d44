import { observer } from 'mobx-react-lite'
import { memo, useEffect, useState } from 'react'
import { useEvents } from '~/ui/state/moments/useEvents'
import { CardView } from './CardList'
import { type CardPage, firstScreen } from './CardPage'
import type { Card, CardViewProps } from './card'
import { CardPlaces, CardPlacesProvider, staysOnTop } from './page/CardPlaces'
import { trackCardEvent } from './statistics'

interface PageCardsProps {
  page: CardPage
  /** Begins at this card. */
  target?: string
  /** Counts a tap with all that is known of it, in place of its value alone. */
  countsDetails?: boolean
}

/** The cards of a page, for any place in a scroller. Its bars stay at the top for as long as the scroller's content goes on. */
export const PageCards = observer(function PageCards({ page, target, countsDetails }: PageCardsProps) {
  const [places] = useState(() => {
    const made = new CardPlaces(page)
    if (target) made.beginAt(target)
    return made
  })
  // The back end picks the goods of a card, and leaves out what the user has blocked.
  useEvents('block', page.catchUp)
  // Cards that were read anew bring bars without marks.
  useEffect(places.follow, [places, page.cards])
  const drawn = useGrowing(page.cards.length)
  const keyOf = keys()
  const opening = page.cards.findIndex(page.tabs.isAwaiting)
  return (
    <CardPlacesProvider value={places}>
      <i ref={places.attach} />
      {page.cards.slice(0, drawn).map((card, place) => (
        <PlacedCard
          key={keyOf(card)}
          places={places}
          card={card}
          isLeaving={opening >= 0 && place > opening}
          countsDetails={countsDetails}
        />
      ))}
    </CardPlacesProvider>
  )
})

/** How many cards are drawn: a screenful at once, and a few more with each frame. All together would hold up the page. */
function useGrowing(count: number) {
  const [drawn, setDrawn] = useState(firstScreen)
  useEffect(() => {
    if (drawn >= count) return
    const frame = requestAnimationFrame(() => setDrawn(drawn + 3))
    return () => cancelAnimationFrame(frame)
  }, [drawn, count])
  return drawn
}

/** A card that comes again with a new answer keeps its key, and so what it had shown. Some cards share their ids. */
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
  /** The cards of another tab are about to take its place. */
  isLeaving: boolean
}

const PlacedCard = memo(function PlacedCard({ places, card, isLeaving, countsDetails }: PlacedCardProps) {
  const start = (element: HTMLElement | null) => (element ? places.addStart(card, element) : undefined)
  const count: CardViewProps<unknown, unknown>['onCardClick'] = (value, extra) => trackCardEvent(card, value, extra)
  const view = <CardView card={card} onCardClick={countsDetails ? count : undefined} />
  const look = isLeaving ? 'opacity-40 transition-opacity delay-200' : ''
  if (!staysOnTop(card))
    return (
      <div ref={start} className={`relative ${look}`}>
        {view}
      </div>
    )
  return (
    <>
      <i ref={start} />
      <div ref={(element) => (element ? places.addBar(card, element) : undefined)} className={`sticky top-0 z-2 ${look}`}>
        {view}
      </div>
    </>
  )
})
