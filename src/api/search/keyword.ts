import { orNone, record } from '../client/read'
import { get } from '../client/request'
import { type SellerInfo, sellerInfo } from '../sellers/sellerInfo'
import { type SearchCouponPopup, searchCouponPopup } from './goods'

export const searchGetUserSearchConfig = get<{ keyword: string }, { popup?: SearchCouponPopup }>(
  '/Search/getUserSearchConfig',
  record({ popup: searchCouponPopup }),
)

export const searchGetRecommendShop = get<{ keyword: string; site_id: string }, { shop?: SellerInfo }>(
  '/Search/getRecommendShop',
  record({ shop: orNone(sellerInfo) }),
)
