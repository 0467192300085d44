import type { CrowdedShop } from '~/api/checkout/cart'
import { dialog, page, sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { ShopKinds } from './limits/ShopKindsDialog'
import type { ShownCart } from './ShownCart'

/** The cart over another page. The one among the tabs is reached by `vo://mall/cart`. */
export const openCartPage = page(() => import('./CartPage'))

/** Finds goods in the cart that it is given. */
export const openCartSearchPage = userPage<Pick<ShownCart, 'cart'>>(() => import('./CartSearchPage'))

/** Asks whoever buys very many kinds of goods from one shop. Answers true to go on. */
export const confirmManyKinds = dialog<ShopKinds, boolean>(() => import('./limits/ShopKindsDialog'))

/** Asks whoever buys more from some shops than may be in one parcel. Answers true to go on. */
export const confirmSplitParcels = dialog<{ shops: CrowdedShop[] }, boolean>(() => import('./limits/ParcelAmountDialog'))

/** Explains how the service gets goods through customs. */
export const showSunshineCustomsSheet = sheet(() => import('./SunshineCustomsSheet'))
