import { page } from '~/navigation/opener'

export interface CardPageArgs {
  page_id: string
  /** The link's whole query. `target_card_id` names a card to begin at. */
  params?: Record<string, string>
}

/** A page whose cards the back end decides on. */
export const openCardPage = page<CardPageArgs>(() => import('./page/CardPageScreen'))
