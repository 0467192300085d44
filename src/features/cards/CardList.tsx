import type { Card } from './card'
import { cardKindOf } from './registry'
import { trackCardEvent } from './statistics'

/** One card, drawn by the code of its type. Its taps are counted. */
export function CardView({ card }: { card: Card }) {
  const { View } = cardKindOf(card)
  return <View card={card} onCardClick={(value, extra) => trackCardEvent(card, value, extra)} />
}

/** Cards that a page has from elsewhere, one under another. */
export const CardList = ({ cards }: { cards: readonly Card[] }) =>
  cards.map((card, place) => <CardView key={card.page_card_id || place} card={card} />)
