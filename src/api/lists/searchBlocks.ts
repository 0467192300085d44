import { post } from '../client/changes'
import {
  defaultsUnlessSent,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  listOf,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'
import { get, noContent, type Params } from '../client/request'

const blocking = <Subject extends Params>(path: string) => post<Subject & { page: 0 | 1 }, void>(path, noContent, 'block')

type GoodsToBlock = {
  pid: string
  pname: string
  pimg: string
  site_id: string
  have_stock: number
  /** With or without commas. */
  price_jp: string
}

const blockGoods = blocking<GoodsToBlock>('/UserSearchBlock/blockGoods')
const unblockGoods = blocking<GoodsToBlock>('/UserSearchBlock/unblockGoods')
export const userSearchBlockSetGoodsBlocked = (blocked: boolean, goods: GoodsToBlock) =>
  (blocked ? blockGoods : unblockGoods)({ ...goods, page: blocked ? 1 : 0, price_jp: goods.price_jp.replaceAll(',', '') })

type SellerToBlock = {
  seller_id?: string
  /** The seller's id on its own site. */
  org_seller_id: string
  site_id: string
  name: string
  avatar: string
}

const blockSeller = blocking<SellerToBlock>('/UserSearchBlock/blockSeller')
const unblockSeller = blocking<SellerToBlock>('/UserSearchBlock/unblockSeller')
export const userSearchBlockSetSellerBlocked = (blocked: boolean, seller: SellerToBlock) =>
  (blocked ? blockSeller : unblockSeller)({ ...seller, page: blocked ? 1 : 0 })

const blockedGoodsItem = record({
  pid: jsonToString,
  value: jsonToString,
  pname: jsonToString,
  pimg: jsonToString,
  site_id: jsonToString,
  site_name: jsonToString,
  have_stock: jsonToInt,
  price_jp: jsonToString,
  /** The day, in words. */
  blocked_at: jsonToString,
})
export type BlockedGoodsItem = RecordOf<typeof blockedGoodsItem>

const blockedSellerItem = record({
  seller_id: jsonToString,
  name: jsonToString,
  avatar: jsonToString,
  site_id: jsonToString,
  site_name: jsonToString,
  org_seller_id: jsonToString,
  blocked_at: jsonToString,
})
export type BlockedSellerItem = RecordOf<typeof blockedSellerItem>

export interface BlockedPage<Item> {
  list: Item[]
  has_more: boolean
  next_cursor: string
}
export type BlockedPlace = { pagination: 'cursor'; page_size: 20; cursor?: string }

const pageOf = <Item>(item: Reader<Item>): Reader<BlockedPage<Item>> =>
  defaultsUnlessSent(record({ list: listOf(item), has_more: jsonToFlag, next_cursor: jsonToString }))

export const userSearchBlockBlockedGoods = get<BlockedPlace, BlockedPage<BlockedGoodsItem>>(
  '/UserSearchBlock/blockedGoods',
  pageOf(blockedGoodsItem),
)
export const userSearchBlockBlockedSellers = get<BlockedPlace, BlockedPage<BlockedSellerItem>>(
  '/UserSearchBlock/blockedSellers',
  pageOf(blockedSellerItem),
)

export type { blockGoods, blockSeller, unblockGoods, unblockSeller }
