import type { BlockedGoodsItem, BlockedSellerItem } from '../../src/api/searchBlocks.ts'
import type { Goods } from '../catalogue/goods.ts'
import { findSeller } from '../catalogue/sellers.ts'
import { findSite } from '../catalogue/sites.ts'
import { timeText } from '../catalogue/time.ts'
import type { Family } from '../family.ts'
import { remembered, type Shopper } from '../market.ts'

type Fields = Partial<Record<string, string>>

/** What a shopper doesn't want to find, newest first, under the id of the goods or the seller's id on its site. */
export const blocksOf = remembered((_: Shopper) => ({ goods: new Map<string, Fields>(), sellers: new Map<string, Fields>() }))

/** Whether a visitor may come across a goods: those that were blocked, or whose seller was, stay out of searches. */
export function mayFind(visitor?: Shopper) {
  const blocked = visitor && blocksOf(visitor)
  return ({ pid, seller }: Goods) => !blocked?.goods.has(pid) && !blocked?.sellers.has(seller.id)
}

const block = (blocked: Map<string, Fields>, id = '', about: Fields) => {
  const others = [...blocked].filter(([other]) => other !== id)
  const [blocked_at] = timeText(Date.now()).split(' ')
  blocked.clear()
  for (const [key, value] of [[id, { ...about, blocked_at }] as const, ...others]) blocked.set(key, value)
}

const siteName = (id?: string) => findSite(id)?.cnName ?? ''

const goodsRecord = ([pid, goods]: [string, Fields]): BlockedGoodsItem => ({
  pid,
  value: pid,
  pname: goods.pname ?? '',
  pimg: goods.pimg ?? '',
  site_id: goods.site_id ?? '',
  site_name: siteName(goods.site_id),
  have_stock: Number(goods.have_stock) || 0,
  price_jp: goods.price_jp ?? '',
  blocked_at: goods.blocked_at ?? '',
})

/** Cards know only the id of their seller. */
function sellerRecord([id, { name, avatar, site_id = '', blocked_at = '' }]: [string, Fields]): BlockedSellerItem {
  const known = findSeller(id)
  return {
    seller_id: id,
    org_seller_id: id,
    name: name || known?.nameZh || id,
    avatar: avatar || known?.avatar || '',
    site_id,
    site_name: siteName(site_id),
    blocked_at,
  }
}

/** The cursor says how many are left: nothing is skipped when some of the earlier ones are let in again meanwhile. */
function pageOf<Item>(all: Item[], { cursor, page_size }: Fields) {
  const from = cursor ? all.length - Number(cursor) : 0
  const to = from + (Number(page_size) || 20)
  const left = Math.max(0, all.length - to)
  return { list: all.slice(from, to), has_more: Number(left > 0), next_cursor: String(left) }
}

export const searchBlocks: Family = {
  '/UserSearchBlock/blockGoods': (goods, { user }) => block(blocksOf(user).goods, goods.pid, goods),
  '/UserSearchBlock/unblockGoods': ({ pid = '' }, { user }) => void blocksOf(user).goods.delete(pid),
  '/UserSearchBlock/blockSeller': (seller, { user }) => block(blocksOf(user).sellers, seller.org_seller_id, seller),
  '/UserSearchBlock/unblockSeller': ({ org_seller_id = '' }, { user }) => void blocksOf(user).sellers.delete(org_seller_id),
  '/UserSearchBlock/blockedGoods': (fields, { user }) => pageOf([...blocksOf(user).goods].map(goodsRecord), fields),
  '/UserSearchBlock/blockedSellers': (fields, { user }) => pageOf([...blocksOf(user).sellers].map(sellerRecord), fields),
}
