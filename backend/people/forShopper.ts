import type { GoodsListItem } from '../../src/api/lists/goodsListItem.ts'
import type { SellerInfo } from '../../src/api/sellers/sellerInfo.ts'
import { objectionToBuying } from '../catalogue/amounts.ts'
import { buyModelOf } from '../catalogue/detail/samples/index.ts'
import type { Goods } from '../catalogue/goods.ts'
import { goodsRecord, sellerRecord } from '../catalogue/records.ts'
import type { Seller } from '../catalogue/sellers.ts'
import { type Tag, tagsOf } from '../catalogue/tags.ts'
import type { JsonOf } from '../endpoint.ts'
import type { Shopper } from '../market.ts'
import { blocksOf } from './lists/blocks.ts'
import { isFavourite } from './lists/favourites.ts'

export function goodsRecordFor(shopper: Shopper, goods: Goods, changeTags: Tag[] = []): JsonOf<GoodsListItem> {
  const tags = [...changeTags, ...tagsOf(goods)]
  return {
    ...goodsRecord(goods, { inChinese: true, isCollected: isFavourite(goods, shopper) }),
    tags: tags.flatMap(({ text }) => text ?? []),
    tags_v2: tags,
    buy_model: buyModelOf(goods),
    stock_validate_msg: objectionToBuying(goods),
  }
}

export const sellerRecordFor = (visitor: Shopper | undefined, seller: Seller): JsonOf<SellerInfo> => ({
  ...sellerRecord(seller),
  is_collect: isFavourite(seller, visitor),
  is_blocked_by_user: Boolean(visitor && blocksOf(visitor).sellers.has(seller.id)),
})
