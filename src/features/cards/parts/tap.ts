import { checkCardLogin } from '~/features/signin/checkCardLogin'
import { openActionLink } from '~/navigation/links'
import type { CardViewProps } from '../card'
import type { CardItemModel } from './read'

interface Tap {
  /** The tapped element, which may ask for sign-in. */
  item?: Partial<CardItemModel> & { action?: string }
  /** Its place in the list. */
  index?: number
  /** What the tap does. Without it, the element's link opens. */
  act?: () => unknown
  /** What the click is reported with. */
  value?: string
  extra?: Record<string, unknown>
}

/** The one road of a tap on a card: first the sign-in that it may need, then its effect, then the report. */
export function tapCard({ card, onCardClick }: CardViewProps<unknown, unknown>, { item, index = 0, act, value, extra }: Tap) {
  const key = `${card.page_card_id}-${index}`
  const asks = (rule?: Partial<CardItemModel>) => checkCardLogin({ type: rule?.login_necessary, level: rule?.login_level, key })
  if (asks(item) || asks(card.conf as Partial<CardItemModel> | undefined)) return
  if (act) act()
  else if (item?.action) openActionLink(item.action, { goods: item })
  onCardClick(value, extra)
}
