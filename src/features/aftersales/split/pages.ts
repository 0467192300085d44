import type { SingleSplitDetail } from '~/api/aftersales/split'
import type { UploadedFile } from '~/api/content/upload'
import { page } from '~/navigation/opener'

export interface OneGoodsArgs {
  order_sn: string
  order_goods_id: string
  /** Holds what is left of the goods, if something was taken from it before. */
  package_id?: string
}
/** Takes a part from one piece of a goods: first where it is to be seen. */
export const openOneGoodsPage = page<OneGoodsArgs>(() => import('./cut/OneGoodsPage'))

export interface PartArgs extends OneGoodsArgs {
  goods: SingleSplitDetail
  pictures: readonly UploadedFile[]
}
/** Then what it is, and what it is worth. Answers true once it is a package. */
export const openPartPage = page<PartArgs, boolean>(() => import('./cut/PartPage'))
