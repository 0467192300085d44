import type { SearchResultItem } from '~/api/search/goods'
import type { SiteEntry } from '~/api/sellers/sites'
import { dialog, page } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showToastMessage } from '~/ui/feedback/feedback'

/** A site as the configuration lists it for opening. */
export const findSite = (site_id: string) => remoteConfig.config?.site_config?.jump.find((site) => site.site_id === site_id)

export interface SiteArgs {
  site_id: string
  /** The page that was laid out for the site; without one its goods show. */
  page_id?: string
  /** What others buy there follows that page. */
  showRecommended?: boolean
}
const openKnownSitePage = page<SiteArgs>(() => import('./SitePage'))

/** Opens nothing for a site that the configuration doesn't list. */
export async function openSitePage(args: SiteArgs) {
  if (!remoteConfig.config) showToastMessage('网络不给力，请稍后再试')
  return findSite(args.site_id) ? openKnownSitePage(args) : undefined
}

export const openShopListPage = page<{ site_id: string }>(() => import('./lists/ShopListPage'))

export const openSiteBrandPage = page(() => import('./lists/BrandListPage'))

/** Explains how to buy from a shop whose goods are named by link. Answers whether the user wants to name one now. */
export const showFreeSiteGuide = dialog<{ site: SiteEntry }, boolean>(() => import('./free/FreeSiteGuide'))

/** Offers a goods that was found outside the sites that the service buys from at once. Answers whether the user went to see it there. */
export const showFreeGoodsDialog = dialog<{ goods: SearchResultItem }, boolean>(() => import('./free/FreeGoodsDialog'))
