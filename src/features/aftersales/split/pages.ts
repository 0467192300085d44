import type { SingleSplitDetail } from '~/api/aftersales/split'
import type { UploadedFile } from '~/api/content/upload'
import { page } from '~/navigation/opener'

export interface PartSelectionArgs {
  order_sn: string
  order_goods_id: string
  /** The package with the rest of the goods, if another part was taken from it before. */
  package_id?: string
}
/** Lets the user take a part from one piece of an item, for a package of its own. On this page they mark the part on pictures. */
export const openPartSelectionPage = page<PartSelectionArgs>(() => import('./cut/PartSelectionPage'))

export interface PartArgs extends PartSelectionArgs {
  goods: SingleSplitDetail
  pictures: readonly UploadedFile[]
}
/** Lets the user describe the part that they have marked, and say what it is worth. Returns `true` once the part has a package. */
export const openPartPage = page<PartArgs, boolean>(() => import('./cut/PartPage'))
