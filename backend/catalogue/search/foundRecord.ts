import type { GoodsListItem } from '../../../src/api/lists/goodsListItem.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import type { JsonOf } from '../../endpoint.ts'
import type { Goods } from '../goods.ts'
import { otherOffersOf } from '../offers.ts'
import { branchesLink, goodsRecord } from '../records.ts'
import { withAdvert } from './adverts.ts'

/** Whether several branches of 骏河屋 sell the same new product. Lists then link to all of them. */
export const hasBranches = (goods: Goods) =>
  goods.siteId === siteIds.surugaya &&
  goods.isNew &&
  otherOffersOf(goods).some(({ isNew, seller }) => isNew && seller !== goods.seller)

export const foundRecord = (goods: Goods, options?: Parameters<typeof goodsRecord>[1]): JsonOf<GoodsListItem> => ({
  ...goodsRecord(goods, options),
  jump_rel_shop_action: hasBranches(goods) ? branchesLink(goods) : undefined,
})

export function foundPage(goods: Goods[], words: string, page: number) {
  const found = goods.map((item) => foundRecord(item))
  return page === 1 ? withAdvert(found, words) : found
}
