import type { goodsPoolSearch } from '../../../src/api/lists/goodsPool.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import type { Family, Reply } from '../../family.ts'
import { search } from '../../people/search.ts'

/** The shops whose new goods the editors put together. */
const siteIds = ['1', '8', '25']

export const goodsPool: Family = {
  '/GoodsPool/search': ({ keyword = '', sort, page, page_size }, { visitor }): { list: Reply<typeof goodsPoolSearch> } => {
    const { goods } = search({ words: keyword, siteIds, sort, translate: true }, visitor)
    const size = Number(page_size) || 10
    const first = (Math.max(1, Number(page) || 1) - 1) * size
    return { list: goods.slice(first, first + size).map((item) => goodsRecord(item, { inChinese: true })) }
  },
}
