import { ErrorBoundary } from '~/navigation/ErrorBoundary'
import type { Card, CardViewProps } from './card'
import { cardKindOf } from './registry'
import { trackCardEvent } from './statistics'

interface DrawnCardProps {
  card: Card
  /** Reports a tap on a card. Left out, only the tap's value is reported. */
  onCardClick?: CardViewProps<unknown, unknown>['onCardClick']
}

/** If a card can't be drawn, the page leaves it out. */
export function CardView({ card, onCardClick = (value) => trackCardEvent(card, value) }: DrawnCardProps) {
  const { View } = cardKindOf(card)
  return (
    <ErrorBoundary fallback={null} resetKey={card}>
      <View card={card} onCardClick={onCardClick} />
    </ErrorBoundary>
  )
}

/** Draws cards that don't come from a card page of their own, one under another. */
export const CardList = ({ cards }: { cards: readonly Card[] }) =>
  cards.map((card, index) => <CardView key={card.page_card_id || index} card={card} />)
