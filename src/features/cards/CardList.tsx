import type { Card, CardViewProps } from './card'
import { cardKindOf } from './registry'
import { trackCardEvent } from './statistics'

interface DrawnCardProps {
  card: Card
  /** Takes the place of counting a tap with nothing but its value. */
  onCardClick?: CardViewProps<unknown, unknown>['onCardClick']
}

/** One card, drawn by the code of its type. Its taps are counted. */
export function CardView({ card, onCardClick = (value) => trackCardEvent(card, value) }: DrawnCardProps) {
  const { View } = cardKindOf(card)
  return <View card={card} onCardClick={onCardClick} />
}

/** Cards that a page has from elsewhere, one under another. */
export const CardList = ({ cards }: { cards: readonly Card[] }) =>
  cards.map((card, place) => <CardView key={card.page_card_id || place} card={card} />)
