import { userPage } from '~/navigation/signInGuard'

export type FavouritesTab = 'goods' | 'auction' | 'shop'
/** Starts on the goods. */
export const openFavouritesPage = userPage<{ tab?: FavouritesTab }>(() => import('./FavouritesPage'))

/** What the user has looked at. */
export const openBrowsingHistoryPage = userPage(() => import('./history/BrowsingHistoryPage'))
