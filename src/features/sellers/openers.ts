import { siteIds } from '~/api/sellers/siteIds'
import { page } from '~/navigation/opener'

export interface SellerArgs {
  seller_id: string
  site_id?: string
  /** Searches a shop for them at once. */
  keywords?: string
}
const openPlainSellerPage = page<SellerArgs>(() => import('./SellerPage'))
const openShopPage = page<SellerArgs>(() => import('./shop/ShopPage'))

/** The sellers of site 4 are shops, with brands, categories and a search of their own. */
export const openSellerPage = (seller: SellerArgs) =>
  (seller.site_id === siteIds.rakuten ? openShopPage : openPlainSellerPage)(seller)
