import { sensitiveWord } from '../../src/api/search/transport.ts'
import { siteIds } from '../../src/api/sellers/siteIds.ts'
import type { Goods } from '../catalogue/goods.ts'
import { matchesFilters, readFilters } from '../catalogue/search/filters.ts'
import { searchForShopper } from '../catalogue/search/search.ts'
import { toJapanese } from '../catalogue/translate.ts'
import { Refusal } from '../endpoint.ts'

const refusedWords = ['枪支', '手枪', '拳銃', '象牙', '毒品', '大麻']

/** Fashion shops show one colour of each product, unless the search asks for all. */
const listsProductsOnce = (siteId: string | number) => [siteIds.usagi, siteIds.site24].includes(String(siteId))

const isFirstColour = ({ colour, product, seller }: Goods, index: number, all: Goods[]) =>
  !colour || all.findIndex((other) => other.product === product && other.seller === seller) === index

interface SearchFields {
  words: string
  siteIds: (string | number)[]
  sellerId?: string
  sort?: string
  /** All fields of the request, including filters. */
  params?: object
  translate?: boolean
}

/** `translated` has the Japanese words if all could be translated. */
export function search({ words, siteIds: requestedSites, sellerId, sort, params = {}, translate }: SearchFields) {
  const translated = translate ? (toJapanese(words) ?? '') : ''
  if (refusedWords.some((refused) => words.includes(refused)))
    throw new Refusal(sensitiveWord, '搜索关键字包含敏感词', { list: [], translate: translated })
  const filters = readFilters(params)
  const { goods: found, similar } = searchForShopper({
    words,
    siteIds: requestedSites,
    sellerId,
    sort,
    fits: matchesFilters(filters),
  })
  const goods = requestedSites.some(listsProductsOnce) && filters.search_type === '0' ? found.filter(isFirstColour) : found
  return { goods, translated, similar }
}
