import type * as api from '../../../src/api/lists/searchBlocks.ts'
import { findSeller } from '../../catalogue/sellers.ts'
import { findSite } from '../../catalogue/sites.ts'
import { fullTimeText } from '../../catalogue/time.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import { type BlockedGoods, type BlockedSeller, blocksOf } from '../../people/lists/blocks.ts'
import type { SavedItem } from '../../people/lists/savedItems.ts'

const blockDayOf = (moment: number) => fullTimeText(moment).split(' ')[0]
const siteName = (id?: string) => findSite(id)?.cnName ?? ''

const goodsRecord = ({ value: goods, at }: SavedItem<BlockedGoods>): JsonOf<api.BlockedGoodsItem> => ({
  pid: goods.pid,
  value: goods.pid,
  pname: goods.pname ?? '',
  pimg: goods.pimg ?? '',
  site_id: goods.site_id ?? '',
  site_name: siteName(goods.site_id),
  have_stock: Number(goods.have_stock) || 0,
  price_jp: goods.price_jp ?? '',
  blocked_at: blockDayOf(at),
})

/** Some cards know only the id of the seller that is blocked on them, so the rest is looked up. */
function sellerRecord({
  value: { org_seller_id: id, name, avatar, site_id = '' },
  at,
}: SavedItem<BlockedSeller>): JsonOf<api.BlockedSellerItem> {
  const seller = findSeller(id)
  return {
    seller_id: id,
    org_seller_id: id,
    name: name || seller?.nameZh || id,
    avatar: avatar || seller?.avatar || '',
    site_id,
    site_name: siteName(site_id),
    blocked_at: blockDayOf(at),
  }
}

/** `next_cursor` is the number of entries left, so that none is skipped if the shopper unblocks earlier ones. */
function pageOf<Item>(all: Item[], { cursor, page_size }: FieldsOf<typeof api.userSearchBlockBlockedGoods>) {
  const from = cursor ? all.length - Number(cursor) : 0
  const to = from + (Number(page_size) || 20)
  const left = Math.max(0, all.length - to)
  return { list: all.slice(from, to), has_more: left > 0, next_cursor: String(left) }
}

export const searchBlocks: Endpoints = {
  '/UserSearchBlock/blockGoods': (goods: FieldsOf<typeof api.blockGoods>, { user }) => blocksOf(user).goods.put(goods),
  '/UserSearchBlock/unblockGoods': ({ pid = '' }: FieldsOf<typeof api.unblockGoods>, { user }) =>
    void blocksOf(user).goods.delete(pid),
  '/UserSearchBlock/blockSeller': (seller: FieldsOf<typeof api.blockSeller>, { user }) => blocksOf(user).sellers.put(seller),
  '/UserSearchBlock/unblockSeller': ({ org_seller_id = '' }: FieldsOf<typeof api.unblockSeller>, { user }) =>
    void blocksOf(user).sellers.delete(org_seller_id),
  '/UserSearchBlock/blockedGoods': (
    fields: FieldsOf<typeof api.userSearchBlockBlockedGoods>,
    { user },
  ): ResponseOf<typeof api.userSearchBlockBlockedGoods> => pageOf(blocksOf(user).goods.latestFirst.map(goodsRecord), fields),
  '/UserSearchBlock/blockedSellers': (
    fields: FieldsOf<typeof api.userSearchBlockBlockedSellers>,
    { user },
  ): ResponseOf<typeof api.userSearchBlockBlockedSellers> => pageOf(blocksOf(user).sellers.latestFirst.map(sellerRecord), fields),
}
