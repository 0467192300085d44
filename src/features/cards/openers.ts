import { page } from '~/navigation/opener'

export interface CardPageArgs {
  page_id: string
  /** All values of the link that opens the page. `target_card_id` names the card to which the page scrolls. */
  params?: Record<string, string>
}

export const openCardPage = page<CardPageArgs>(() => import('./page/CardPageScreen'))
