import type { RemoteAppConfig } from '~/api/config'
import { userPage } from '~/features/signin/guard'
import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

/** A site as the configuration lists it for opening. */
export type SiteJumpEntry = NonNullable<RemoteAppConfig['site_config']>['jump'][number]

/** The goods of a site. */
export const openSiteGoodsListPage = page<{ site: SiteJumpEntry; hideOptions?: boolean }>(coming('站点商品'))

/** The page that the back end laid out for a site. */
export const openSiteCardPage = page<{ site: SiteJumpEntry; pageId: string; showRecommended?: boolean }>(coming('站点首页'))

const openPlainSellerPage = page<{ sellerId: string; siteId?: string }>(coming('卖家出品'))

/** A shop with brands, categories and a search of its own. */
export const openSellerGoodsSearchPage = page<{ sellerId: string; keywords?: string }>(coming('店铺'))

/** The sellers of site 4 are shops. */
export const openSellerPage = (seller: { sellerId: string; siteId?: string; keywords?: string }) =>
  seller.siteId === '4' ? openSellerGoodsSearchPage(seller) : openPlainSellerPage(seller)

export const openShopListPage = page<{ siteId: string }>(coming('全部店铺'))

export const openSiteBrandPage = page(coming('全部品牌'))

/** New goods that the user subscribed to, and the subscriptions. */
export const openNewGoodsPage = userPage(coming('新品订阅'))
