import type { goodsPoolSearch, search as sendSearch } from '../../../src/api/lists/goodsPool.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { foundRecord } from '../../catalogue/search/foundRecord.ts'
import type { Family, FieldsOf, Reply } from '../../family.ts'
import { search } from '../../people/search.ts'

/** The shops whose new goods the editors put together. */
const chosenSites = [siteIds.surugaya, siteIds.zozotown, siteIds.usagi]

export const goodsPool: Family = {
  '/GoodsPool/search': ({
    keyword = '',
    sort,
    page,
    page_size,
  }: FieldsOf<typeof sendSearch>): { list: Reply<typeof goodsPoolSearch> } => {
    const { goods } = search({ words: keyword, siteIds: chosenSites, sort, translate: true })
    return { list: pageOf(goods, page, Number(page_size) || 10).list.map((item) => foundRecord(item, { inChinese: true })) }
  },
}
