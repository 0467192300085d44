import { defaultsUnlessSent, isSet, jsonToBool, jsonToString, record } from '../client/read'
import { get } from '../client/request'
import { postToAi } from './aiHost'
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
type ListParams = { keyword: string; site_id: string; translate?: boolean; sort?: string; page?: number; user_input?: boolean }
export const searchGetGoodsList = get<ListParams, ReturnType<typeof resultPage>>('/Search/getGoodsList', resultPage)

/** The page to request, and the keyword as the first page translated it. */
interface NextPage {
  page: number
  keyword: string
}

async function fetchGoodsList(query: SearchQuery, { page, keyword }: NextPage): Promise<SearchResultPage> {
  const params = {
    keyword,
    site_id: query.siteIds[0] ?? '',
    translate: query.translate && !query.original,
    sort: query.sort,
    page,
    user_input: query.userInput,
    ...filterParams(query.filters),
  }
  const { next_page, extra, similar, ...results } = await searchGetGoodsList(params, { pay_src: query.paySource })
  return { ...results, isSimilar: similar, syncFilter: extra, hasMore: next_page, next: { page: page + 1, keyword } }
}

type AiParams = Pick<SearchQuery, 'translate' | 'sort' | 'original'> & {
  query: string
  siteIds: number[]
  page: number
  filter: ReturnType<typeof filterParams>
  version: 2
}
const aiPage = (goods: unknown, envelope: Record<string, unknown>) => ({
  list: searchResultList(goods),
  translate: jsonToString(envelope.translate),
  isSimilar: jsonToBool(envelope.similar),
  syncFilter: searchSyncFilter(envelope.extra),
})
const aiSearch = postToAi<AiParams, ReturnType<typeof aiPage>>('/search', aiPage)

async function fetchFromAi(query: SearchQuery, { page, keyword }: NextPage): Promise<SearchResultPage> {
  const { siteIds, translate, sort, original, filters, paySource } = query
  const params = { query: keyword, siteIds: siteIds.map(Number), translate, sort, page, original, filter: filterParams(filters) }
  const response = await aiSearch({ ...params, version: 2 }, { pay_src: paySource })
  return { ...response, hasMore: response.list.length > 0, next: { page: page + 1, keyword: response.translate || keyword } }
}

/** Searches of several sites go to the AI host. */
export class SearchByRequest implements SearchTransport {
  readonly silenceMeansEmpty = false

  constructor(private readonly asksAi: boolean) {}

  fetchPage(query: SearchQuery, next?: unknown) {
    const nextPage = (next as NextPage | undefined) ?? { page: 1, keyword: query.keyword }
    return this.asksAi || query.isTogether ? fetchFromAi(query, nextPage) : fetchGoodsList(query, nextPage)
  }

  close() {}
}
