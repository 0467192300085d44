import type { SingleSplitDetail } from '~/api/aftersales/split'
import type { UploadedFile } from '~/api/content/upload'
import { page } from '~/navigation/opener'

export interface PartSelectionArgs {
  order_sn: string
  order_goods_id: string
  /** The package with the rest of the item, if another part was taken from it before. */
  package_id?: string
}
/** Lets the user mark a part of an item on pictures, for a package of its own. */
export const openPartSelectionPage = page<PartSelectionArgs>(() => import('./cut/PartSelectionPage'))

export interface PartArgs extends PartSelectionArgs {
  goods: SingleSplitDetail
  pictures: readonly UploadedFile[]
}
/** Resolves with `true` once the part has a package. */
export const openPartPage = page<PartArgs, boolean>(() => import('./cut/PartPage'))
