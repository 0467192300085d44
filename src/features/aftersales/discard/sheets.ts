import type { DiscardApplication } from '~/api/aftersales/discard'
import type { UploadedFile } from '~/api/content/upload'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { page, sheet } from '~/navigation/opener'
import type { DiscardForm } from './DiscardForm'

export interface DiscardSheetArgs {
  order_sn: string
  line: OrderGoods
  /** What the user has said so far. The sheet changes it. */
  form: DiscardForm
}
/** Answers what is to be thrown away of a goods, once the user confirms it. */
export const showDiscardSheet = sheet<DiscardSheetArgs, DiscardApplication>(() => import('./DiscardSheet'))

export interface MarkArgs {
  photos: string[]
  site_id: string
}
/** Lets the user choose a photo of the goods and mark on it what is meant. Answers it once it is sent. */
export const openMarkPage = page<MarkArgs, UploadedFile>(() => import('./MarkPage'))
