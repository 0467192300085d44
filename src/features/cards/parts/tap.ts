import { checkCardLogin } from '~/features/signin/checkCardLogin'
import { openActionLink } from '~/navigation/links'
import type { Card, CardViewProps } from '../card'
import type { CardItemModel } from './readers'

interface Tap {
  item?: Partial<CardItemModel> & { action?: string }
  index?: number
  /** By default, the element's link opens. */
  act?: () => unknown
  /** The value with which the tap is reported. */
  value?: string
  extra?: Record<string, unknown>
}

/** If the tapped element or its card needs a signed-in user, the sign-in opens instead. */
export function cardTapGuard({ page_card_id, conf }: Card, item?: Partial<CardItemModel>, index = 0) {
  const key = `${page_card_id}-${index}`
  const asks = (rule?: Partial<CardItemModel>) => checkCardLogin({ type: rule?.login_necessary, level: rule?.login_level, key })
  return !asks(item) && !asks(conf as Partial<CardItemModel> | undefined)
}

export function tapCard({ card, onCardClick }: CardViewProps<unknown, unknown>, { item, index, act, value, extra }: Tap) {
  if (!cardTapGuard(card, item, index)) return
  if (act) act()
  else if (item?.action) openActionLink(item.action, { goods: item })
  onCardClick(value, extra)
}
