import { messageKinds } from '~/api/account/messages'
import { isWebUrl } from '~/api/client/isWebUrl'
import { jsonToId, jsonToIntOrNone, jsonToObject, oneOf } from '~/api/client/read'
import type { GoodsModel } from '~/api/goods'
import { orderListTabs } from '~/api/orders/tabs'
import { shareOrderTabs } from '~/api/posts/codes'
import { siteIds } from '~/api/sellers/siteIds'
import { filingModes } from '~/api/shipping/codes'
import { openPrizesPage } from '~/features/activities/openers'
import { openUnboxingPhotosPage } from '~/features/aftersales/openers'
import { openCardPage } from '~/features/cards/openers'
import { openTariffEstimatePage } from '~/features/customs/openers'
import { favouritesTabs, openFavouritesPage } from '~/features/favourites/openers'
import { freePurchaseListTabs, openFreePurchaseLinkPage, openFreePurchaseListPage } from '~/features/freebuy/openers'
import { openGoodsDetailPage, openSimilarFreightEstimatePage } from '~/features/goods/openers'
import { openMessageDetailPage, openMessageListPage } from '~/features/messages/openers'
import * as orders from '~/features/orders/openers'
import { openShareOrderPage } from '~/features/posts/openers'
import { openSearchInputPage, openSearchResultsPage } from '~/features/search/openers'
import { findSite, openSiteBrandPage, openSitePage } from '~/features/sites/openers'
import { openWebPage } from '~/features/web/openers'
import { layers } from '~/navigation/layers'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSite } from '~/stores/search/searchSite'
import type { Link, Values } from './route'
import { tryDecodeJson } from './tryDecodeJson'

export const openCards = ({ page_id }: Values<'page_id'>, { query }: Link) => openCardPage({ page_id, params: query })

/** Unlike the shops on the service's own list, the page can't have the app do anything for the user. */
export const openWeb = ({ url }: Values<'url'>, { query }: Link) => (isWebUrl(url) ? openWebPage({ url, params: query }) : false)

type SearchValues = Values<'site_id?' | 'tab?' | 'keyword?' | 'keywords?' | 'sort?' | 'filter?' | 'search?'>

/**
 * Searches the site of the link, or else the one that the user searched last. Later searches use this site, too, unless the link
 * comes from outside or looks for similar items.
 */
export function search(
  { site_id, tab, keyword, keywords, sort, filter, search, scene }: SearchValues,
  { extra, fromOutside }: Link,
) {
  // Until the app knows which sites there are, it accepts the link's site.
  const isThere = site_id === 'all' || !remoteConfig.isReady || remoteConfig.siteDetail(site_id ?? '')
  const scope = isThere ? site_id : undefined
  const searchNow = jsonToIntOrNone(search) !== 0
  const args = { keyword: keyword ?? keywords, scope, tab, sort, filter: filterOf(filter), searchNow, scene, fromOutside }
  if (jsonToObject(extra)?.findSimilar) return openSearchResultsPage({ ...args, findSimilar: true })
  if (scope && !fromOutside) searchSite.choose(scope)
  return openSearchResultsPage(args)
}

export const searchAllSites = (values: SearchValues, link: Link) => search({ ...values, site_id: 'all' }, link)

export const searchByPicture = ({ site_id, sort, filter }: Values<'site_id?' | 'sort?' | 'filter?'>) =>
  openSearchInputPage({ site_id, sort, filter: filterOf(filter) })

function filterOf(text = 'null') {
  const json = JSON.parse(text)
  if (json !== null && !jsonToObject(json)) throw new TypeError('the filter is no object')
  return jsonToObject(json)
}

export async function openSite({ site_id, page_id, query }: Values<'site_id' | 'page_id?' | 'query?'>, { fromOutside }: Link) {
  if (!fromOutside && remoteConfig.shownSiteIds.map(String).includes(site_id)) searchSite.choose(site_id)
  // Close the opened pages only for a site that exists.
  if (findSite(site_id) && !(await layers.closeAllAboveRoot())) return
  const { show_bottom_recommended } = jsonToObject(tryDecodeJson(query)) ?? {}
  return openSitePage({ site_id, page_id, showRecommended: show_bottom_recommended !== '0' })
}

export const openBrands = ({ site_id }: Values<'site_id?'>) => (site_id === siteIds.zozotown ? openSiteBrandPage() : undefined)

export const openGoods = ({ site_id, ...values }: Values<'pid' | 'site_id?'>, { extra, goods }: Link) =>
  openGoodsDetailPage({
    ...values,
    site_id: site_id ?? goods?.site_id,
    preview: goods,
    canSwitchGoods: jsonToObject(extra)?.can_another !== 0,
  })

export function openFreightEstimate(values: Values<'pid'>, { extra }: Link) {
  const goods = jsonToObject(extra) as GoodsModel | undefined
  return openSimilarFreightEstimatePage({ ...values, goods: goods?.pid ? goods : undefined })
}

export function openTariffs({ scene, order_sns }: Values<'order_sns?'>, { query }: Link) {
  const { type, pid = '', filing_mode, express_type, reinforce_type, is_superior_tax } = query
  const isForGoods = type === 'goods_id'
  if (!(isForGoods ? pid : order_sns)) return false
  return openTariffEstimatePage({
    query: isForGoods
      ? { pid, filing_mode: oneOf(filingModes, filingModes.post)(filing_mode), express_type }
      : { order_sns: order_sns?.split(',') ?? [], express_type, reinforce_type },
    is_superior_tax: is_superior_tax === '1',
    scene,
  })
}

const tabOf = <Tab extends string>(codes: Record<Tab, string | number>, code?: string) =>
  (Object.keys(codes) as Tab[]).find((tab) => String(codes[tab]) === code)

export const openOrderList = ({ stat }: Values<'stat?'>) =>
  orders.openOrderListPage({ tab: tabOf(orderListTabs, stat) ?? 'paid' })

export const openOrder = ({ order_sn, pay_express_fee }: Values<'order_sn' | 'pay_express_fee?'>) =>
  orders.openOrderDetailPage({ order_sn, payExpressFee: pay_express_fee === '1' })

export const openUnboxingPhotos = ({ service_type, ...goods }: Values<'order_sn' | 'order_goods_id' | 'service_type?'>) =>
  openUnboxingPhotosPage({ ...goods, service_type: jsonToIntOrNone(service_type) })

export function openAdditionalFee({ order_sn, parcel_sn }: Values<'order_sn?' | 'parcel_sn?'>) {
  if (order_sn) return orders.openFreightDifferencePage({ order_sn })
  return parcel_sn ? orders.openSupplementaryFeePage({ parcel_sn, isStillDue: true }) : false
}

export const openMyAuctions = ({ status }: Values<'status?'>) =>
  orders.openMyAuctionsPage({ tab: tabOf(orders.myAuctionTabs, status) })

export const openFreePurchases = ({ status, type }: Values<'status?' | 'type?'>) =>
  openFreePurchaseListPage({ tab: (type !== 'cart' && tabOf(freePurchaseListTabs, status)) || 'pendingSubmit' })

export const openFreePurchaseLink = ({ link = '' }: Values<'link?'>, { fromOutside }: Link) =>
  openFreePurchaseLinkPage({ link: fromOutside && !isWebUrl(link) ? '' : link })

export const openFavourites = ({ tab }: Values<'tab?'>) =>
  openFavouritesPage({ tab: favouritesTabs.find((name) => name === tab) })

export const openMyPosts = ({ type = shareOrderTabs.inner }: Values<'type?'>) =>
  openShareOrderPage({ tab: type === shareOrderTabs.inner ? 'inner' : 'outer' })

export const openPrizes = ({ status }: Values<'status?'>) => openPrizesPage({ status: jsonToIntOrNone(status) })

export const openMessages = ({ type }: Values<'type?'>) =>
  openMessageListPage({ kind: oneOf(messageKinds, messageKinds.announcement)(type) })

/** Ignores the title in a link from outside, so that no stranger can put words above the service's own. */
export const openMessage = ({ message_id, title }: Values<'message_id' | 'title?'>, { fromOutside }: Link) =>
  openMessageDetailPage({ id: jsonToId(message_id), title: fromOutside ? undefined : title })
