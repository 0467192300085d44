import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { PostTag } from '~/api/posts/posts'
import { sheet } from '~/navigation/opener'
import type { ReviewTagKind } from './reviewTags'

export interface TagQuestion {
  kind: ReviewTagKind
  tags: PostTag[]
  /** The tag that the user changes, without its sign. */
  word?: string
  /** Whether the user has just typed the sign, so that they can go on typing in the sheet. */
  isTyping?: boolean
}

/** Returns the tag with its sign, or an empty text if the user has deleted it. */
export const showReviewTagInserterSheet = sheet<TagQuestion, string>(() => import('./ReviewTagInserterSheet'))

export const showRelatedGoodsChooserSheet = sheet<{ goods: GoodsListItem[]; chosen: string[] }, string[]>(
  () => import('./RelatedGoodsChooserSheet'),
)

export interface LogisticsQuestion {
  score?: number
  express_type: string
  shipping_time: string
}

/** Returns 1 to 5. */
export const showLogisticsRatingSheet = sheet<LogisticsQuestion, number>(() => import('./LogisticsRatingSheet'))
