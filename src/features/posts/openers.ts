import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import { coming } from '~/ui/state/coming'

/** The user's own posts: tab 1 those in the app, tab 2 those elsewhere. */
export const openShareOrderPage = userPage<{ tab?: number }>(coming('我的晒单'))

export const openShareOrderPostPage = page<{ post_id: string }>(coming('晒单详情'))

export const openAllShareOrdersPage = page<{ keyword?: string; category?: string }>(coming('全部晒单'))

/** Explains how to earn with posts elsewhere. */
export const openOffsiteShareIntroPage = page<{ order_sn?: string; from?: string }>(coming('站外晒单'))

export const openShareSubmitPage = userPage<{ from?: string }>(coming('提交站外晒单'))
