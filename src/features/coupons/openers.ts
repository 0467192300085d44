import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

export const openMyCouponsPage = userPage(coming('我的优惠券'))

export type FavouritesTab = 'goods' | 'shop' | 'auction'
/** Starts on the goods. */
export const openFavouritesPage = userPage<{ tab?: FavouritesTab }>(coming('我的收藏'))

export const openBrowsingHistoryPage = userPage(coming('我的足迹'))
