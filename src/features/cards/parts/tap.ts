import { checkCardLogin } from '~/features/signin/checkCardLogin'
import { openActionLink } from '~/navigation/links'
import type { Card, CardViewProps } from '../card'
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

/** Answers whether a tap may go on. Otherwise the sign-in opens, which the tapped element or its card asks for. */
export function cardTapGuard({ page_card_id, conf }: Card, item?: Partial<CardItemModel>, index = 0) {
  const key = `${page_card_id}-${index}`
  const asks = (rule?: Partial<CardItemModel>) => checkCardLogin({ type: rule?.login_necessary, level: rule?.login_level, key })
  return !asks(item) && !asks(conf as Partial<CardItemModel> | undefined)
}

/** The usual road of a tap on a card: first the sign-in that it may need, then its effect, then the report. */
export function tapCard({ card, onCardClick }: CardViewProps<unknown, unknown>, { item, index, act, value, extra }: Tap) {
  if (!cardTapGuard(card, item, index)) return
  if (act) act()
  else if (item?.action) openActionLink(item.action, { goods: item })
  onCardClick(value, extra)
}
