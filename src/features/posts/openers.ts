import { loadOnce } from '~/device/loadOnce'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { ReviewedOrder } from './compose/OrderReviewComposer'
import type { OffsiteShareArgs } from './offsite/OffsiteShareSubmission'

export const loadShareOrderPage = loadOnce(() => import('./mine/MyShareOrdersPage'))
/** The user's own posts: tab 1 those in the app, tab 2 those elsewhere. */
export const openShareOrderPage = userPage<{ tab?: number }>(loadShareOrderPage)

const openPostPage = page<{ post_id: string }>(() => import('./post/ShareOrderPostDetailPage'))

interface PostArgs {
  post_id: string
  /** Hears that the post opens: who has to sign in before looking at posts may turn back. */
  onOpen?: () => unknown
}

export async function openShareOrderPostPage({ post_id, onOpen }: PostArgs) {
  if (!(await ensureLoginForBrowsingScene('post'))) return
  onOpen?.()
  await openPostPage({ post_id })
}

/** Everybody's posts: those with a text, with a topic ("#" and its name), or of the category with this title. */
export const openAllShareOrdersPage = page<{ keyword?: string; category?: string }>(() => import('./search/ShareOrderSearchPage'))

/** Writes a post about what came home with an order. */
export const openOrderReviewComposerPage = userPage<ReviewedOrder>(() => import('./compose/OrderReviewComposerPage'))

/** Explains how to earn with posts elsewhere. */
export const openOffsiteShareIntroPage = page<OffsiteShareArgs>(() => import('./offsite/OffsiteShareIntroPage'))

export const openShareSubmitPage = userPage<OffsiteShareArgs>(() => import('./offsite/OffsiteShareSubmitPage'))

export const loadSubmittedShareOrdersPage = loadOnce(() => import('./offsite/SubmittedShareOrdersPage'))
/** What became of the posts elsewhere that the user has told of. */
export const openSubmittedShareOrdersPage = userPage(loadSubmittedShareOrdersPage)
