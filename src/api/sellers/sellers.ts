import { defaultsUnlessSent, ifSent, jsonToFlag, jsonToString, member, type RecordOf, record } from '../client/read'
import { get } from '../client/request'
import { goodsList } from '../lists/goodsListItem'
import { type SellerInfo, sellerInfo } from './sellerInfo'

type OfSeller = { seller_id: string }

/** Reads a seller's record. Returns nothing for a seller who no longer exists. */
export const sellerIndex = get<OfSeller, SellerInfo | undefined>('/Seller/index', member('info', ifSent(sellerInfo)))

const sellerGoods = defaultsUnlessSent(
  record({ list: goodsList, has_next: jsonToFlag, /** The id that asks for the next page. */ page_id: jsonToString }),
)
/** What a seller has on sale. The first page has the id "0". */
export const sellerGetGoodsList = get<OfSeller & { page_id: string }, RecordOf<typeof sellerGoods>>(
  '/Seller/getGoodsList',
  sellerGoods,
)

const sellerInChinese = record({ name: jsonToString, introduction: jsonToString })
export type SellerInChinese = RecordOf<typeof sellerInChinese>
/** Reads the seller's texts in Chinese. Returns nothing while there is no translation. */
export const translateGetSellerDetailZh = get<OfSeller, SellerInChinese | undefined>(
  '/Translate/getSellerDetailZh',
  ifSent(sellerInChinese),
)
