import type { DiscardApplication } from '~/api/aftersales/discard'
import type { UploadedFile } from '~/api/content/upload'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { page, sheet } from '~/navigation/opener'
import type { DiscardForm } from './DiscardForm'

export interface DiscardSheetArgs {
  order_sn: string
  line: OrderGoods
  /** What the user has filled in so far. The sheet changes it. */
  form: DiscardForm
}
/** Asks what to discard of an item. Answers that once the user confirms it. */
export const showDiscardSheet = sheet<DiscardSheetArgs, DiscardApplication>(() => import('./DiscardSheet'))

export interface MarkArgs {
  photos: string[]
  site_id: string
}
/** Lets the user choose a photo of the goods, and mark on it what to discard. Returns the photo once it is sent. */
export const openMarkPage = page<MarkArgs, UploadedFile>(() => import('./MarkPage'))
