import type { goodsPoolSearch, search as sendSearch } from '../../../src/api/lists/goodsPool.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { foundRecord } from '../../catalogue/search/foundRecord.ts'
import type { Endpoints, FieldsOf, ResponseOf } from '../../endpoint.ts'
import { search } from '../../people/search.ts'

/** The sites from which editors choose new goods. */
const chosenSites = [siteIds.surugaya, siteIds.zozotown, siteIds.usagi]

export const goodsPool: Endpoints = {
  '/GoodsPool/search': ({
    keyword = '',
    sort,
    page,
    page_size,
  }: FieldsOf<typeof sendSearch>): { list: ResponseOf<typeof goodsPoolSearch> } => {
    const { goods, similar } = search({ words: keyword, siteIds: chosenSites, sort, translate: true })
    const found = pageOf(similar ? [] : goods, page, Number(page_size) || 10)
    return { list: found.list.map((item) => foundRecord(item, { inChinese: true })) }
  },
}
