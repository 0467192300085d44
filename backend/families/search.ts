import type { searchGetAllHotWords, searchGetSimGoodsName } from '../../src/api/search.ts'
import { hotWords, hotWordsOf } from '../catalogue/hotWords.ts'
import { goodsRecord } from '../catalogue/records.ts'
import { pageOf, searchGoods } from '../catalogue/search.ts'
import { sites } from '../catalogue/sites.ts'
import { toJapanese } from '../catalogue/translate.ts'
import type { Family, Reply } from '../family.ts'
import { mayFind } from './searchBlocks.ts'

const wordsOf = (siteId: string) => hotWordsOf(siteId).map(({ word, isHot }) => ({ word, hot: Number(isHot) }))

export const search: Family = {
  '/Search/getAllHotWords': (): Reply<typeof searchGetAllHotWords> => ({
    all: hotWords,
    site_list: sites.map(({ id }) => {
      const words = wordsOf(id)
      const texts = words.map(({ word }) => word)
      return { site_id: id, search: texts, loop: texts, words }
    }),
    useragent: '',
  }),
  '/Search/getHotWords': ({ site_id = '' }) => wordsOf(site_id),
  '/Search/getGoodsList': ({ keyword = '', site_id, sort, page, translate }, { visitor }) => {
    const found = searchGoods({ words: keyword, siteIds: site_id ? [site_id] : [], sort }).filter(mayFind(visitor))
    const { list, hasMore } = pageOf(found, page)
    return {
      list: list.map((goods) => goodsRecord(goods)),
      next_page: Number(hasMore),
      translate: translate === 'true' ? toJapanese(keyword) : undefined,
    }
  },
  /** Names begin with what the goods is; marks, sizes and numbers follow. */
  '/Search/getSimGoodsName': ({ name = '' }): Reply<typeof searchGetSimGoodsName> =>
    name
      .split(/[\s\u3000【】()（）/]+/)
      .filter(Boolean)
      .slice(0, 2)
      .join(' '),
}
