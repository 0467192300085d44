import { orNone, record } from '../road/read'
import { get } from '../road/request'
import { type SellerInfo, sellerInfo } from '../sellers/sellerInfo'
import { type SearchCouponPopup, searchCouponPopup } from './goods'

/** What a keyword brings along besides goods. */
export const searchGetUserSearchConfig = get<{ keyword: string }, { popup?: SearchCouponPopup }>(
  '/Search/getUserSearchConfig',
  record({ popup: searchCouponPopup }),
)

/** A shop of the site that has what the keyword is about. */
export const searchGetRecommendShop = get<{ keyword: string; site_id: string }, { shop?: SellerInfo }>(
  '/Search/getRecommendShop',
  record({ shop: orNone(sellerInfo) }),
)
