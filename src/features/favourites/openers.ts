import { userPage } from '~/navigation/signInGuard'
import { coming } from '~/ui/state/coming'

type FavouritesTab = 'goods' | 'shop' | 'auction'
/** Starts on the goods. */
export const openFavouritesPage = userPage<{ tab?: FavouritesTab }>(coming('我的收藏'))

export const openBrowsingHistoryPage = userPage(coming('我的足迹'))
