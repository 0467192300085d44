import { defaultsUnlessSent, isSet, jsonToBool, jsonToString, record } from '../client/read'
import { get } from '../client/request'
import { fetchFromAiHost } from './aiHost'
import { type SearchResultPage, searchCouponPopup, searchResultList, searchSyncFilter } from './goods'
import { filterParams, type SearchQuery, type SearchTransport } from './transport'

const resultPage = defaultsUnlessSent(
  record({
    list: searchResultList,
    /** Whether there is another page. The value itself is ignored: the next page is the next number. */
    next_page: isSet,
    translate: jsonToString,
    similar: jsonToBool,
    popup: searchCouponPopup,
    extra: searchSyncFilter,
  }),
)

/** Each filter adds a parameter of its own, named `filter[…]`. */
type ListAsked = { keyword: string; site_id: string; translate?: boolean; sort?: string; page?: number; user_input?: boolean }
export const searchGetGoodsList = get<ListAsked, ReturnType<typeof resultPage>>('/Search/getGoodsList', resultPage)

/** The page to request, and the keyword as the first page translated it. */
interface Place {
  page: number
  words: string
}

async function fetchGoodsList(query: SearchQuery, { page, words }: Place): Promise<SearchResultPage> {
  const asked = {
    keyword: words,
    site_id: query.siteIds[0] ?? '',
    translate: query.translate && !query.original,
    sort: query.sort,
    page,
    user_input: query.userInput,
    ...filterParams(query.filters),
  }
  const { next_page, extra, similar, ...found } = await searchGetGoodsList(asked, { pay_src: query.paySource })
  return { ...found, isSimilar: similar, syncFilter: extra, hasMore: next_page, next: { page: page + 1, words } }
}

function fetchFromAi(query: SearchQuery, { page, words }: Place): Promise<SearchResultPage> {
  const { siteIds, translate, sort, original, filters, paySource } = query
  const data = {
    query: words,
    siteIds: siteIds.map(Number),
    translate,
    sort,
    page,
    original,
    filter: filterParams(filters),
    version: 2,
  }
  const read = (goods: unknown, { translate, similar, extra }: Record<string, unknown>) => {
    const list = searchResultList(goods)
    const translated = jsonToString(translate)
    const next = { page: page + 1, words: translated || words }
    return {
      list,
      hasMore: list.length > 0,
      next,
      translate: translated,
      isSimilar: jsonToBool(similar),
      syncFilter: searchSyncFilter(extra),
    }
  }
  return fetchFromAiHost('/search', read, { method: 'POST', data, extraCommonParams: { pay_src: paySource } })
}

/** Searches of several sites go to the AI host. */
export class SearchByRequest implements SearchTransport {
  readonly silenceMeansEmpty = false

  constructor(private readonly asksAi: boolean) {}

  fetchPage(query: SearchQuery, next?: unknown) {
    const place = (next as Place | undefined) ?? { page: 1, words: query.keyword }
    return this.asksAi || query.together ? fetchFromAi(query, place) : fetchGoodsList(query, place)
  }

  close() {}
}
