import { userPage } from '~/navigation/signInGuard'

export type FavouritesTab = 'goods' | 'auction' | 'shop'
/** Opens the user's favourites, on the tab with goods unless another is named. */
export const openFavouritesPage = userPage<{ tab?: FavouritesTab }>(() => import('./FavouritesPage'))

/** Opens the goods that the user has looked at. */
export const openBrowsingHistoryPage = userPage(() => import('./history/BrowsingHistoryPage'))
