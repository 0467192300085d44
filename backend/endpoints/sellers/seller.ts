import type { sellerGetGoodsList, sellerIndex, translateGetSellerDetailZh } from '../../../src/api/sellers/sellers.ts'
import { goodsOfSeller } from '../../catalogue/goods.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { findSeller } from '../../catalogue/sellers.ts'
import type { Endpoints, FieldsOf, ResponseOf } from '../../endpoint.ts'
import { sellerRecordFor } from '../../people/forShopper.ts'

export const seller: Endpoints = {
  '/Seller/index': ({ seller_id }: FieldsOf<typeof sellerIndex>, { visitor }) => {
    const found = findSeller(seller_id)
    return { info: found && sellerRecordFor(visitor, found) }
  },
  '/Seller/getGoodsList': ({
    seller_id,
    page_id,
  }: FieldsOf<typeof sellerGetGoodsList>): ResponseOf<typeof sellerGetGoodsList> => {
    const index = Number(page_id) || 0
    const latestFirst = goodsOfSeller(seller_id).sort((a, b) => b.listedAt - a.listedAt)
    const { list, hasMore } = pageOf(latestFirst, index + 1)
    return { list: list.map((goods) => goodsRecord(goods)), has_next: hasMore, page_id: String(index + 1) }
  },
  '/Translate/getSellerDetailZh': ({
    seller_id,
  }: FieldsOf<typeof translateGetSellerDetailZh>): ResponseOf<typeof translateGetSellerDetailZh> => {
    const found = findSeller(seller_id)
    return { name: found?.nameZh, introduction: found?.introductionZh }
  },
}
