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
import { openPictureSearchPage, openSearchResultsPage } from '~/features/search/openers'
import { findSite, openSiteBrandPage, openSitePage } from '~/features/sites/openers'
import { openWebPage } from '~/features/web/openers'
import { layers } from '~/navigation/layers'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSite } from '~/stores/search/searchSite'
import type { Link, Values } from './route'
import { tryDecodeJson } from './tryDecodeJson'

export const openCards = ({ page_id }: Values<'page_id'>, link: Link) => openCardPage({ page_id, params: link.query }, link)

/** Unlike the shops on the service's own list, the page can't have the app do anything for the user. */
export const openWeb = ({ url }: Values<'url'>, link: Link) =>
  isWebUrl(url) ? openWebPage({ url, params: link.query }, link) : false

type SearchValues = Values<'site_id?' | 'tab?' | 'keyword?' | 'keywords?' | 'sort?' | 'filter?' | 'search?'>

/**
 * Searches the site of the link, or else the one that the user searched last. Later searches use this site, too, unless the link
 * comes from outside or looks for similar items.
 */
export function search({ site_id, tab, keyword, keywords, sort, filter, search, scene }: SearchValues, link: Link) {
  const { extra, fromOutside } = link
  // Until the app knows which sites there are, it accepts the link's site.
  const isThere = site_id === 'all' || !remoteConfig.isReady || remoteConfig.siteDetail(site_id ?? '')
  const scope = isThere ? site_id : undefined
  const searchNow = jsonToIntOrNone(search) !== 0
  const args = { keyword: keyword ?? keywords, scope, tab, sort, filter: filterOf(filter), searchNow, scene, fromOutside }
  if (jsonToObject(extra)?.findSimilar) return openSearchResultsPage({ ...args, findSimilar: true }, link)
  if (scope && !fromOutside) searchSite.choose(scope)
  return openSearchResultsPage(args, link)
}

export const searchAllSites = (values: SearchValues, link: Link) => search({ ...values, site_id: 'all' }, link)

export const searchByPicture = ({ site_id, sort, filter }: Values<'site_id?' | 'sort?' | 'filter?'>, link: Link) =>
  openPictureSearchPage({ site_id, sort, filter: filterOf(filter) }, link)

function filterOf(text = 'null') {
  const json = JSON.parse(text)
  if (json !== null && !jsonToObject(json)) throw new TypeError('the filter is no object')
  return jsonToObject(json)
}

export async function openSite({ site_id, page_id, query }: Values<'site_id' | 'page_id?' | 'query?'>, link: Link) {
  if (!link.fromOutside && remoteConfig.shownSiteIds.map(String).includes(site_id)) searchSite.choose(site_id)
  // Close the opened pages only for a site that exists.
  if (findSite(site_id) && !link.isBelow && !(await layers.closeAllAboveRoot())) return
  const { show_bottom_recommended } = jsonToObject(tryDecodeJson(query)) ?? {}
  return openSitePage({ site_id, page_id, showRecommended: show_bottom_recommended !== '0' }, link)
}

export const openBrands = ({ site_id }: Values<'site_id?'>, link: Link) =>
  site_id === siteIds.zozotown ? openSiteBrandPage({}, link) : undefined

export function openGoods({ site_id, ...values }: Values<'pid' | 'site_id?'>, link: Link) {
  const { extra, goods } = link
  const canSwitchGoods = jsonToObject(extra)?.can_another !== 0
  return openGoodsDetailPage({ ...values, site_id: site_id ?? goods?.site_id, preview: goods, canSwitchGoods }, link)
}

export function openFreightEstimate(values: Values<'pid'>, link: Link) {
  const goods = jsonToObject(link.extra) as GoodsModel | undefined
  return openSimilarFreightEstimatePage({ ...values, goods: goods?.pid ? goods : undefined }, link)
}

export function openTariffs({ scene, order_sns }: Values<'order_sns?'>, link: Link) {
  const { type, pid = '', filing_mode, express_type, reinforce_type, is_superior_tax } = link.query
  const isForGoods = type === 'goods_id'
  if (!(isForGoods ? pid : order_sns)) return false
  const query = isForGoods
    ? { pid, filing_mode: oneOf(filingModes, filingModes.post)(filing_mode), express_type }
    : { order_sns: order_sns?.split(',') ?? [], express_type, reinforce_type }
  return openTariffEstimatePage({ query, is_superior_tax: is_superior_tax === '1', scene }, link)
}

const tabOf = <Tab extends string>(codes: Record<Tab, string | number>, code?: string) =>
  (Object.keys(codes) as Tab[]).find((tab) => String(codes[tab]) === code)

export const openOrderList = ({ stat }: Values<'stat?'>, link: Link) =>
  orders.openOrderListPage({ tab: tabOf(orderListTabs, stat) ?? 'paid' }, link)

export const openOrder = ({ order_sn, pay_express_fee }: Values<'order_sn' | 'pay_express_fee?'>, link: Link) =>
  orders.openOrderDetailPage({ order_sn, payExpressFee: pay_express_fee === '1' }, link)

type UnboxingPhotosValues = Values<'order_sn' | 'order_goods_id' | 'service_type?'>
export const openUnboxingPhotos = ({ service_type, ...goods }: UnboxingPhotosValues, link: Link) =>
  openUnboxingPhotosPage({ ...goods, service_type: jsonToIntOrNone(service_type) }, link)

export function openAdditionalFee({ order_sn, parcel_sn }: Values<'order_sn?' | 'parcel_sn?'>, link: Link) {
  if (order_sn) return orders.openFreightDifferencePage({ order_sn }, link)
  return parcel_sn ? orders.openSupplementaryFeePage({ parcel_sn, isStillDue: true }, link) : false
}

export const openMyAuctions = ({ status }: Values<'status?'>, link: Link) =>
  orders.openMyAuctionsPage({ tab: tabOf(orders.myAuctionTabs, status) }, link)

export const openFreePurchases = ({ status, type }: Values<'status?' | 'type?'>, link: Link) =>
  openFreePurchaseListPage({ tab: (type !== 'cart' && tabOf(freePurchaseListTabs, status)) || 'pendingSubmit' }, link)

export const openFreePurchaseLink = ({ link = '' }: Values<'link?'>, { fromOutside }: Link) =>
  openFreePurchaseLinkPage({ link: fromOutside && !isWebUrl(link) ? '' : link })

export const openFavourites = ({ tab }: Values<'tab?'>, link: Link) =>
  openFavouritesPage({ tab: favouritesTabs.find((name) => name === tab) }, link)

export const openMyPosts = ({ type = shareOrderTabs.inner }: Values<'type?'>, link: Link) =>
  openShareOrderPage({ tab: type === shareOrderTabs.inner ? 'inner' : 'outer' }, link)

export const openPrizes = ({ status }: Values<'status?'>, link: Link) => openPrizesPage({ status: jsonToIntOrNone(status) }, link)

export const openMessages = ({ type }: Values<'type?'>, link: Link) =>
  openMessageListPage({ kind: oneOf(messageKinds, messageKinds.announcement)(type) }, link)

/** Ignores the title in a link from outside, so that no stranger can put words above the service's own. */
export const openMessage = ({ message_id, title }: Values<'message_id' | 'title?'>, link: Link) =>
  openMessageDetailPage({ id: jsonToId(message_id), title: link.fromOutside ? undefined : title }, link)
