import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { PostTag } from '~/api/posts/posts'
import { sheet } from '~/navigation/opener'
import type { ReviewTagKind } from './reviewTags'

export interface TagQuestion {
  kind: ReviewTagKind
  /** What others use. */
  tags: PostTag[]
  /** The tag to be changed, without its sign. */
  word?: string
  /** The user is typing, and goes on with it there. */
  isTyping?: boolean
}

/** Answers a topic or keyword with its sign, or an empty text for none. */
export const showReviewTagInserterSheet = sheet<TagQuestion, string>(() => import('./ReviewTagInserterSheet'))

/** Answers the ids of the goods that the post is about. */
export const showRelatedGoodsChooserSheet = sheet<{ goods: GoodsListItem[]; chosen: string[] }, string[]>(
  () => import('./RelatedGoodsChooserSheet'),
)

export interface LogisticsQuestion {
  score?: number
  express_type: string
  shipping_time: string
}

/** Answers how well the parcel travelled, from 1 to 5. */
export const showLogisticsRatingSheet = sheet<LogisticsQuestion, number>(() => import('./LogisticsRatingSheet'))
