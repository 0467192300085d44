import type { DiscardApplication } from '~/api/aftersales/discard'
import type { UploadedFile } from '~/api/content/upload'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { page, sheet } from '~/navigation/opener'
import type { DiscardForm } from './DiscardForm'

export interface DiscardSheetArgs {
  order_sn: string
  line: OrderGoods
  /** The user's input so far. The sheet changes it. */
  form: DiscardForm
}
export const showDiscardSheet = sheet<DiscardSheetArgs, DiscardApplication>(() => import('./DiscardSheet'))

export interface MarkArgs {
  photos: string[]
  site_id: string
}
/** Lets the user choose a photo of an item, and mark on it what to discard. Resolves with the uploaded photo. */
export const openMarkPage = page<MarkArgs, UploadedFile>(() => import('./MarkPage'))
