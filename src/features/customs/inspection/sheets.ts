import type { UploadedFile } from '~/api/content/upload'
import { page, sheet } from '~/navigation/opener'
import type { GoodsUse, Purpose } from './Purpose'
import type { Signature } from './Signature'

/** Asks what the goods are for. The sheet changes `purpose`, and returns what the user has confirmed. */
export const showPurposeSheet = sheet<{ purpose: Purpose }, GoodsUse>(() => import('./PurposeSheet'))

/** Lets the user sign with a finger. Returns the signature as a file of the back end. */
export const openSignaturePage = page<{ signature: Signature }, UploadedFile>(() => import('./SignaturePage'))
