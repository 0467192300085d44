import { userPage } from '~/navigation/signInGuard'

export const favouritesTabs = ['goods', 'auction', 'shop'] as const
export type FavouritesTab = (typeof favouritesTabs)[number]
export const openFavouritesPage = userPage<{ tab?: FavouritesTab }>(() => import('./FavouritesPage'))

export const openBrowsingHistoryPage = userPage(() => import('./history/BrowsingHistoryPage'))
