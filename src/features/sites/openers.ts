import type { SearchResultItem } from '~/api/search/goods'
import type { SiteEntry } from '~/api/sellers/sites'
import type { FollowedLink } from '~/navigation/links'
import { dialog, page } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showToastMessage } from '~/ui/feedback/feedback'

export const findSite = (site_id: string) => remoteConfig.config?.site_config?.jump.find((site) => site.site_id === site_id)

export interface SiteArgs {
  site_id: string
  /** Without one, the page shows the site's goods. */
  page_id?: string
  /** Whether goods that others buy on the site follow the card page. */
  showRecommended?: boolean
}
const openKnownSitePage = page<SiteArgs>(() => import('./SitePage'))

export async function openSitePage(args: SiteArgs, link?: FollowedLink) {
  if (!remoteConfig.isReady) showToastMessage('网络不给力，请稍后再试')
  return findSite(args.site_id) ? openKnownSitePage(args, link) : undefined
}

export const openShopListPage = page<{ site_id: string }>(() => import('./lists/ShopListPage'))

export const openSiteBrandPage = page(() => import('./lists/BrandListPage'))

/** Explains how to buy from a shop by link. Returns whether the user wants to enter a link now. */
export const showFreeSiteGuide = dialog<{ site: SiteEntry }, boolean>(() => import('./free/FreeSiteGuide'))

/** Tells the user that an item can only be bought by link, and offers to open its shop. Returns whether they opened it. */
export const showFreeGoodsDialog = dialog<{ goods: SearchResultItem }, boolean>(() => import('./free/FreeGoodsDialog'))
