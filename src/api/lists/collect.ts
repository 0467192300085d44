import { publishing, retryIfLost } from '../client/changes'
import {
  type CodeIn,
  defaultsUnlessSent,
  jsonToString,
  listOf,
  listOrMembersOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  requiredList,
} from '../client/read'
import { get, type NoParams, noContent, postQuietly } from '../client/request'
import { sellerInfo } from '../sellers/sellerInfo'
import { goodsAuctionInfo, goodsListItem, goodsListItemFields } from './goodsListItem'

export const favouriteTypes = { goods: 1, shop: 2, auction: 3 } as const
export type FavouriteType = CodeIn<typeof favouriteTypes>

const favouriteGoods = record({ goods: orNone(goodsListItem) })
export type FavouriteGoods = RecordOf<typeof favouriteGoods>

const favouriteShop = record({ name: jsonToString, seller_info: orNone(sellerInfo) })
export type FavouriteShop = RecordOf<typeof favouriteShop>

const favouriteAuction = record({
  id: jsonToString,
  name: jsonToString,
  goods: orNone(record({ ...goodsListItemFields, others: record({ auction: orNone(goodsAuctionInfo) }) })),
})
export type FavouriteAuction = RecordOf<typeof favouriteAuction>

type PageParams = {
  page: number
  /** A key from `/Collect/getFilterOptions`. */
  filter?: string
  keyword?: string
}

type ListParams = PageParams & { type: FavouriteType; count: 20; site_id?: string; status?: 0 | 1 }
const getList = <Entry>(entry: Reader<Entry>) => get<ListParams, Entry[]>('/Collect/getList', requiredList(listOf(entry)))

function favourites<Entry, OtherParams extends object = object>(type: FavouriteType, entry: Reader<Entry>) {
  const send = getList(entry)
  return ({ filter = '', keyword, ...params }: PageParams & OtherParams, common?: { pay_src: string }) =>
    send({ ...params, type, count: 20, filter, ...(keyword !== undefined && { keyword }) }, common)
}

/** Favourites by type, 20 to a page. Pages are counted from 1. */
export const collectGetListType1 = favourites(favouriteTypes.goods, favouriteGoods)
export const collectGetListType2 = favourites<FavouriteShop, { site_id?: string }>(favouriteTypes.shop, favouriteShop)
/** `status`: 1 for running auctions, 0 for those that are over. */
export const collectGetListType3 = favourites<FavouriteAuction, { status: 0 | 1 }>(favouriteTypes.auction, favouriteAuction)

/** `value`: an item's `pid` or a seller's `id`. Adding a favourite twice does no harm. */
export const collectCollect = publishing(
  'favourite',
  retryIfLost(postQuietly<{ type: FavouriteType; value: string }, void>('/Collect/collect', noContent)),
  ({ value }) => [value],
)
export const collectCancelCollect = publishing(
  'favourite',
  retryIfLost(postQuietly<{ type: FavouriteType; values: string[] }, void>('/Collect/cancelCollect', noContent)),
  ({ values }) => values,
)

const filterOptions = record({
  /** The key of the option that a list starts with. */
  default: jsonToString,
  name: jsonToString,
  options: orEmpty(listOrMembersOf(record({ key: jsonToString, name: jsonToString }))),
})
export type CollectFilterOptions = RecordOf<typeof filterOptions>

export const filtersOfTypes = defaultsUnlessSent(
  record({
    [favouriteTypes.goods]: filterOptions,
    [favouriteTypes.shop]: filterOptions,
    [favouriteTypes.auction]: filterOptions,
  }),
)

export const collectGetFilterOptions = get<NoParams, RecordOf<typeof filtersOfTypes>>('/Collect/getFilterOptions', filtersOfTypes)

export type { getList }
