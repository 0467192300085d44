import type { Post } from '../../catalogue/posts/posts.ts'
import { memoized } from '../../market.ts'
import type { Orders } from '../orders/Orders.ts'
import type { Order } from '../orders/order.ts'

/** A shopper's post about an order that has arrived. Everybody can read it after the service has approved it. */
export interface OwnPost extends Post {
  orderSn: string
  state: 'inReview' | 'refused' | 'published' | 'rewarded'
  /** The reason for the post's state, in words that the shopper reads. */
  reason: string
  /** Everything that the app sent with the post. If the same arrives again, it is the same post. */
  sent: string
}

/** A post on another platform that the shopper has handed in for a reward. */
export interface PostElsewhere {
  id: number
  orderSn: string
  /** The code of the platform. */
  platform: string
  title: string
  link: string
  /** The address of the screenshot that shows the post. */
  picture: string
  state: 'inReview' | 'refused' | 'approved'
  reason: string
  /** What the shopper can do better after the post was refused. */
  remark: string
  createdAt: number
}

interface Told {
  here?: OwnPost
  /** The shopper's posts on other platforms, the latest first. There is one for each platform. */
  elsewhere: PostElsewhere[]
}

/** The posts about an order: one here, and some on other platforms. */
export const toldOf = memoized((_: Order): Told => ({ elsewhere: [] }))

/** All posts that a shopper has written here. */
export const ownPostsAmong = (orders: Orders) => orders.all.flatMap((order) => toldOf(order).here ?? [])

/**
 * The two posts that decide what the shopper can still write about an order: the one here, and one on another platform.
 * Those under review come first.
 */
export function postsOf(order: Order) {
  const { here, elsewhere } = toldOf(order)
  return { here, elsewhere: elsewhere.find(({ state }) => state === 'inReview') ?? elsewhere[0] }
}
