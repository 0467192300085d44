import { defaultsUnlessSent, ifSent, jsonToFlag, jsonToString, member, type RecordOf, record } from '../client/read'
import { get } from '../client/request'
import { goodsList } from '../lists/goodsListItem'
import { type SellerInfo, sellerInfo } from './sellerInfo'

type SellerParams = { seller_id: string }

/** Undefined if the seller no longer exists. */
export const sellerIndex = get<SellerParams, SellerInfo | undefined>('/Seller/index', member('info', ifSent(sellerInfo)))

const sellerGoods = defaultsUnlessSent(
  record({
    list: goodsList,
    has_next: jsonToFlag,
    /** Sent to request the next page. */
    page_id: jsonToString,
  }),
)
/** The seller's items on sale. The first page has the id "0". */
export const sellerGetGoodsList = get<SellerParams & { page_id: string }, RecordOf<typeof sellerGoods>>(
  '/Seller/getGoodsList',
  sellerGoods,
)

const sellerInChinese = record({ name: jsonToString, introduction: jsonToString })
export type SellerInChinese = RecordOf<typeof sellerInChinese>
/** Undefined while there is no translation. */
export const translateGetSellerDetailZh = get<SellerParams, SellerInChinese | undefined>(
  '/Translate/getSellerDetailZh',
  ifSent(sellerInChinese),
)
