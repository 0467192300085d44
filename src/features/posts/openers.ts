import type { shareOrderTabs } from '~/api/posts/codes'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import type { FollowedLink } from '~/navigation/links'
import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { ReviewedOrder } from './compose/OrderReviewComposer'
import type { OffsiteShareArgs } from './offsite/OffsiteShareSubmission'

export type ShareOrderTab = keyof typeof shareOrderTabs
/** The user's own posts, in the app and on other platforms. */
export const openShareOrderPage = userPage<{ tab?: ShareOrderTab }>(() => import('./mine/MyShareOrdersPage'))

const openPostPage = page<{ post_id: string }>(() => import('./post/ShareOrderPostDetailPage'))

interface PostArgs {
  post_id: string
  /** Called when the post opens. It doesn't open if the user must sign in first and refuses. */
  onOpen?: () => unknown
}

export async function openShareOrderPostPage({ post_id, onOpen }: PostArgs, link?: FollowedLink) {
  if (!(await ensureLoginForBrowsingScene('post'))) return
  onOpen?.()
  await openPostPage({ post_id }, link)
}

/** `keyword` is a text or a topic ("#" and its name), `category` the title of a category. */
export const openAllShareOrdersPage = page<{ keyword?: string; category?: string }>(() => import('./search/ShareOrderSearchPage'))

export interface ReviewArgs {
  order_sn: string
  /** The user's post about the order, if the page before has loaded it. */
  ownPost?: Omit<ReviewedOrder, 'order_sn'>
}
export const openOrderReviewComposerPage = userPage<ReviewArgs>(() => import('./compose/OrderReviewComposerPage'))

export const openOffsiteShareIntroPage = page<OffsiteShareArgs>(() => import('./offsite/OffsiteShareIntroPage'))

export const openShareSubmitPage = userPage<OffsiteShareArgs>(() => import('./offsite/OffsiteShareSubmitPage'))

export const openSubmittedShareOrdersPage = userPage(() => import('./offsite/SubmittedShareOrdersPage'))
