import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openMyCouponsPage = page(coming('我的优惠券'))

export type FavouritesTab = 'goods' | 'shop' | 'auction'
/** Starts on the goods. */
export const openFavouritesPage = page<{ tab?: FavouritesTab }>(coming('我的收藏'))

export const openBrowsingHistoryPage = page(coming('我的足迹'))
