import { siteIds } from '~/api/sellers/siteIds'
import { type Opener, page } from '~/navigation/opener'

export interface SellerArgs {
  seller_id: string
  site_id?: string
  /** Keywords of a search that starts at once. */
  keywords?: string
}
const openPlainSellerPage = page<SellerArgs>(() => import('./SellerPage'))
const openShopPage = page<SellerArgs>(() => import('./shop/ShopPage'))

/** The sellers of Rakuten are shops, with brands, categories and a search. */
export const openSellerPage: Opener<SellerArgs> = (seller, link) =>
  (seller.site_id === siteIds.rakuten ? openShopPage : openPlainSellerPage)(seller, link)
