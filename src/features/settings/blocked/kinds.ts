import {
  type BlockedGoodsItem,
  type BlockedPage,
  type BlockedPlace,
  type BlockedSellerItem,
  userSearchBlockBlockedGoods,
  userSearchBlockBlockedSellers,
  userSearchBlockSetGoodsBlocked,
  userSearchBlockSetSellerBlocked,
} from '~/api/lists/searchBlocks'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { openSellerPage } from '~/features/sellers/openers'
import type { FetchPage } from '~/ui/list/paging/PagedQuery'

/** Searches don't find blocked items and sellers. */
export interface BlockedEntry {
  id: string
  name: string
  picture: string
  siteId: string
  siteName: string
  blockedAt: string
  open: () => unknown
  unblock: () => Promise<void>
}

const fromGoods = ({
  pid,
  pname,
  pimg,
  site_id,
  site_name,
  blocked_at,
  have_stock,
  price_jp,
}: BlockedGoodsItem): BlockedEntry => ({
  id: pid,
  name: pname,
  picture: pimg,
  siteId: site_id,
  siteName: site_name,
  blockedAt: blocked_at,
  open: () => openGoodsDetailPage({ pid, site_id, scene: { kind: 'searchSingle' } }),
  unblock: () => userSearchBlockSetGoodsBlocked(false, { pid, pname, pimg, site_id, have_stock, price_jp }),
})

const fromSeller = ({
  seller_id,
  name,
  avatar,
  site_id,
  site_name,
  blocked_at,
  org_seller_id,
}: BlockedSellerItem): BlockedEntry => ({
  id: seller_id || org_seller_id,
  name,
  picture: avatar,
  siteId: site_id,
  siteName: site_name,
  blockedAt: blocked_at,
  open: () => seller_id && openSellerPage({ seller_id, site_id }),
  unblock: () => userSearchBlockSetSellerBlocked(false, { seller_id, org_seller_id, site_id, name, avatar }),
})

interface Kind {
  noun: string
  read: FetchPage<BlockedEntry, string>
}

const reader =
  <Item>(
    ask: (place: BlockedPlace) => Promise<BlockedPage<Item>>,
    toBlocked: (item: Item) => BlockedEntry,
  ): FetchPage<BlockedEntry, string> =>
  async (cursor) => {
    const { list, has_more, next_cursor } = await ask({ pagination: 'cursor', page_size: 20, cursor })
    return { items: list.map(toBlocked), next: has_more ? next_cursor : undefined }
  }

export const blockedKinds = {
  goods: { noun: '商品', read: reader(userSearchBlockBlockedGoods, fromGoods) },
  sellers: { noun: '卖家', read: reader(userSearchBlockBlockedSellers, fromSeller) },
} satisfies Record<string, Kind>

export type BlockedKind = keyof typeof blockedKinds
