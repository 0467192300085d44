import type { UploadedFile } from '~/api/content/upload'
import { page, sheet } from '~/navigation/opener'
import type { GoodsUse, Purpose } from './Purpose'
import type { Signature } from './Signature'

/** Lets the user say what the goods are for. The sheet changes `purpose`, and answers what was confirmed. */
export const showPurposeSheet = sheet<{ purpose: Purpose }, GoodsUse>(() => import('./PurposeSheet'))

/** Lets the user sign with a finger. Answers the signature as the back end keeps it. */
export const openSignaturePage = page<{ signature: Signature }, UploadedFile>(() => import('./SignaturePage'))
