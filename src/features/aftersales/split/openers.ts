import type { SingleSplitDetail } from '~/api/aftersales/split'
import type { UploadedFile } from '~/api/content/upload'
import { page } from '~/navigation/opener'

export interface PartSelectionArgs {
  order_sn: string
  order_goods_id: string
  /** The package with the rest of the item, if another part was taken from it before. */
  package_id?: string
}
export const openPartSelectionPage = page<PartSelectionArgs>(() => import('./cut/PartSelectionPage'))

export interface PartArgs extends PartSelectionArgs {
  goods: SingleSplitDetail
  pictures: readonly UploadedFile[]
}
export const openPartPage = page<PartArgs, boolean>(() => import('./cut/PartPage'))
