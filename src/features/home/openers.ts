import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export interface CardPageArgs {
  page_id: string
  /** The link's whole query. */
  params?: Record<string, string>
}

/** A page whose cards the back end decides on. */
export const openCardPage = page<CardPageArgs>(coming('精选专题'))
