import { jsonToBool, jsonToInt, jsonToObject, jsonToString, jsonToStringList, record } from '../../../src/api/client/read.ts'
import type { searchGetGoodsList } from '../../../src/api/search/byRequest.ts'
import type { SearchCouponPopup } from '../../../src/api/search/goods.ts'
import type { searchGetRecommendShop, searchGetUserSearchConfig } from '../../../src/api/search/keyword.ts'
import { type searchGetSortList, standardSortOptions } from '../../../src/api/search/sortOptions.ts'
import type { searchGetAllHotWords, searchGetHotWords, searchGetSimGoodsName } from '../../../src/api/search/words.ts'
import { fashionLabels } from '../../catalogue/generators/brands.ts'
import { marks } from '../../catalogue/generators/wording.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { findCoupon, welcomeBack } from '../../catalogue/prices/coupons.ts'
import { foundPage } from '../../catalogue/search/foundRecord.ts'
import { hotWords, hotWordsOf } from '../../catalogue/search/hotWords.ts'
import { searchGoods } from '../../catalogue/search/search.ts'
import { sellersOf } from '../../catalogue/sellers.ts'
import { sites } from '../../catalogue/sites.ts'
import { type Endpoints, type FieldsOf, type JsonOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import { type Market, memoized, type Shopper } from '../../market.ts'
import { sellerRecordFor } from '../../people/forShopper.ts'
import { copiesLeft, copiesTaken } from '../../people/rewards/couponOffers.ts'
import { search as searchFor } from '../../people/search.ts'
import { drawingUrl } from '../../pictures/urls.ts'

const wordsOf = (siteId: string) => hotWordsOf(siteId).map((word, index) => ({ word, hot: Number(index < 3) }))

/** The original words of searches, by their translation. For later pages, the AI host gets only the translation. */
const translatedWords = memoized((_: Market) => new Map<string, string>())

const aiSearch = record({
  query: jsonToString,
  siteIds: jsonToStringList,
  sort: jsonToString,
  page: jsonToInt,
  translate: jsonToBool,
  original: jsonToBool,
  filter: jsonToObject,
})

const popup = {
  img: drawingUrl('poster-welcome'),
  size: '620x760',
  img_success: drawingUrl('poster-given'),
  size_success: '620x760',
  coupon_id: welcomeBack.id,
  action_dest_url: 'vo://mall/coupon_list',
} satisfies JsonOf<SearchCouponPopup>

function popupFor(keyword?: string, visitor?: Shopper) {
  const coupon = findCoupon(popup.coupon_id)
  const canTake = coupon && copiesTaken(coupon, visitor) < coupon.perShopper && copiesLeft(coupon) > 0
  return keyword === hotWords[0] && canTake ? popup : undefined
}

const notWhatItIs = [...marks.flatMap(([ja, zh]) => [ja, zh] as string[]), ...fashionLabels]

export const search: Endpoints = {
  '/Search/getAllHotWords': (): ResponseOf<typeof searchGetAllHotWords> => ({
    all: hotWords,
    site_list: sites.map(({ id }) => {
      const texts = hotWordsOf(id)
      return { site_id: id, search: texts, loop: texts, words: wordsOf(id) }
    }),
    useragent: '',
  }),
  '/Search/getHotWords': ({ site_id = '' }: FieldsOf<typeof searchGetHotWords>) => wordsOf(site_id),
  /** Only the AI host lists ways to sort. Otherwise the app uses its own, whose short names fit into a bar. */
  '/Search/getSortList': (_, { host }): ResponseOf<typeof searchGetSortList> => ({
    default: '',
    list: host.startsWith('ai') ? standardSortOptions.list : [],
  }),

  '/Search/getGoodsList': (
    { keyword = '', site_id, sort, page, ...params }: FieldsOf<typeof searchGetGoodsList>,
    { visitor },
  ): ResponseOf<typeof searchGetGoodsList> => {
    const criteria = { words: keyword, siteIds: site_id ? [site_id] : [], sort, params, translate: params.translate === 'true' }
    const { goods, translated, similar } = searchFor(criteria)
    const { list, hasMore } = pageOf(goods, page)
    return {
      list: foundPage(list, keyword, Number(page)),
      next_page: hasMore,
      translate: translated,
      similar,
      popup: popupFor(keyword, visitor),
    }
  },
  /** The AI host responds with a text, even for a refusal. */
  '/search': (_, { market, json }) => {
    const { query, siteIds, sort, page, filter, translate, original } = aiSearch(json)
    const words = (page > 1 && translatedWords(market).get(query)) || query
    try {
      const { goods, translated, similar } = searchFor({
        words,
        siteIds,
        sort,
        params: filter,
        translate: translate && !original,
      })
      if (translated) translatedWords(market).set(translated, words)
      return JSON.stringify({
        code: 0,
        msg: '',
        data: foundPage(pageOf(goods, page).list, query, page),
        translate: translated,
        similar,
      })
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      return JSON.stringify({ code: error.code, msg: error.message, data: [], translate: jsonToObject(error.data)?.translate })
    }
  },

  '/Search/getUserSearchConfig': ({ keyword }: FieldsOf<typeof searchGetUserSearchConfig>, { visitor }) => ({
    popup: popupFor(keyword, visitor),
  }),
  '/Search/getRecommendShop': ({ keyword = '', site_id = '' }: FieldsOf<typeof searchGetRecommendShop>, { visitor }) => {
    const [found] = searchGoods({ words: keyword, siteIds: [site_id] })
    const shop = found && sellersOf(site_id).find(({ trade }) => trade === found.kind.department)
    return { shop: shop && sellerRecordFor(visitor, shop) }
  },
  /** Shortens the name of an item to what the item is: without praise, brand, sizes and numbers. */
  '/Search/getSimGoodsName': ({ name = '' }: FieldsOf<typeof searchGetSimGoodsName>): ResponseOf<typeof searchGetSimGoodsName> =>
    notWhatItIs
      .reduce((text, mark) => text.replace(mark, ''), name)
      .split(/(?:[\s\u3000【】()（）]|\/(?!\d))+/)
      .filter(Boolean)
      .slice(0, 2)
      .join(' '),
}
