import type { UploadedFile } from '~/api/content/upload'
import { page, sheet } from '~/navigation/opener'
import type { GoodsUse, Purpose } from './Purpose'
import type { Signature } from './Signature'

/** The sheet changes `purpose`, and resolves with what the user has confirmed. */
export const showPurposeSheet = sheet<{ order_sn: string; purpose: Purpose }, GoodsUse>(() => import('./PurposeSheet'))

export const openSignaturePage = page<{ signature: Signature }, UploadedFile>(() => import('./SignaturePage'))
