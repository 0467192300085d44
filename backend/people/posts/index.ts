import type { Post } from '../../catalogue/posts/posts.ts'
import { remembered } from '../../market.ts'
import type { Orders } from '../orders/Orders.ts'
import type { Order } from '../orders/order.ts'

/** What a shopper tells here of an order that arrived. Everybody can read it once it is published. */
export interface OwnPost extends Post {
  orderSn: string
  state: 'inReview' | 'refused' | 'published' | 'rewarded'
  /** What the shopper reads of that. */
  reason: string
  /** All that was sent: the same once more is the same post. */
  sent: string
}

/** What a shopper has told elsewhere, and shows to the service. */
export interface PostElsewhere {
  id: number
  orderSn: string
  /** By its code. */
  platform: string
  title: string
  link: string
  /** The address of its picture. */
  picture: string
  state: 'inReview' | 'refused' | 'approved'
  reason: string
  /** How to do better. */
  remark: string
  createdAt: number
}

interface Told {
  here?: OwnPost
  /** The latest first, one for each platform. */
  elsewhere: PostElsewhere[]
}

/** What was told of an order. */
export const toldOf = remembered((_: Order): Told => ({ elsewhere: [] }))

/** All that a shopper has told here. */
export const ownPostsAmong = (orders: Orders) => orders.all.flatMap((order) => toldOf(order).here ?? [])

/** The one post here and the one elsewhere that decide what can still be told of an order: first what is under review. */
export function postsOf(order: Order) {
  const { here, elsewhere } = toldOf(order)
  return { here, elsewhere: elsewhere.find(({ state }) => state === 'inReview') ?? elsewhere[0] }
}
