import { userPage } from '~/navigation/signInGuard'

export type FavouritesTab = 'goods' | 'auction' | 'shop'
/** By default, the tab with goods opens. */
export const openFavouritesPage = userPage<{ tab?: FavouritesTab }>(() => import('./FavouritesPage'))

export const openBrowsingHistoryPage = userPage(() => import('./history/BrowsingHistoryPage'))
