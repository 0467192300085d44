import { passes, readFilters } from '../catalogue/search/filters.ts'
import { searchForShopper } from '../catalogue/search/search.ts'
import { toJapanese } from '../catalogue/translate.ts'
import { Refusal } from '../family.ts'

/** Nobody may deal in these, or ship them. */
const refusedWords = ['枪支', '手枪', '拳銃', '象牙', '毒品', '大麻']
const sensitive = 6008

interface Asked {
  words: string
  siteIds: (string | number)[]
  /** Searches only what this one sells. */
  sellerId?: string
  sort?: string
  /** Whatever the request has, filters among it. */
  params?: object
  translate?: boolean
}

/** What a shopper's search finds, and the words that the sites in Japan were asked for, if they are others. */
export function search({ words, siteIds, sellerId, sort, params = {}, translate }: Asked) {
  const translated = translate ? (toJapanese(words) ?? '') : ''
  if (refusedWords.some((refused) => words.includes(refused)))
    throw new Refusal(sensitive, '搜索关键字包含敏感词', { list: [], translate: translated })
  const fits = passes(readFilters(params))
  return { goods: searchForShopper({ words, siteIds, sellerId, sort, fits }), translated }
}
