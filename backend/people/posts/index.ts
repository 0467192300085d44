import type { Post } from '../../catalogue/posts/posts.ts'
import { memoized } from '../../market.ts'
import type { Orders } from '../orders/Orders.ts'
import type { Order } from '../orders/order.ts'

/** Public once the service has approved it. */
export interface OwnPost extends Post {
  orderSn: string
  state: 'inReview' | 'refused' | 'published' | 'rewarded'
  reason: string
}

export interface OffsitePost {
  id: number
  orderSn: string
  platform: string
  title: string
  link: string
  /** The URL of the screenshot that shows the post. */
  picture: string
  state: 'inReview' | 'refused' | 'approved'
  reason: string
  /** What the shopper can improve after a refusal. */
  remark: string
  createdAt: number
}

interface PostsAbout {
  onsite?: OwnPost
  /** The latest first. There is at most one for each platform. */
  offsite: OffsitePost[]
}

export const allPostsOf = memoized((_: Order): PostsAbout => ({ offsite: [] }))

export const ownPostsAmong = (orders: Orders) => orders.all.flatMap((order) => allPostsOf(order).onsite ?? [])

/**
 * The two posts that decide what the shopper can still write: the one here, and one on another platform, preferably under review.
 */
export function currentPostsOf(order: Order) {
  const { onsite, offsite } = allPostsOf(order)
  return { here: onsite, elsewhere: offsite.find(({ state }) => state === 'inReview') ?? offsite[0] }
}
