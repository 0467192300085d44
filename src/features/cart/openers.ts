import type { CrowdedShop } from '~/api/checkout/cart'
import { dialog, page, sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { FilteredCart } from './FilteredCart'
import type { ShopKinds } from './limits/ShopKindsDialog'

/** Opens the cart as a page of its own. `vo://mall/cart` opens the tab instead. */
export const openCartPage = page(() => import('./CartPage'))

export const openCartSearchPage = userPage<Pick<FilteredCart, 'cart'>>(() => import('./CartSearchPage'))

export const confirmManyKinds = dialog<ShopKinds, boolean>(() => import('./limits/ShopKindsDialog'))

/** Warns a user who buys more from some shops than fits into one parcel. */
export const confirmSplitParcels = dialog<{ shops: CrowdedShop[] }, boolean>(() => import('./limits/ParcelAmountDialog'))

/** Explains how the service brings items through customs. */
export const showSunshineCustomsSheet = sheet(() => import('./SunshineCustomsSheet'))
