import { jsonToBool, jsonToInt, jsonToIntOrNone, jsonToString, jsonToStringList, record, requiredList } from '../client/read'
import { ApiError } from '../client/request'
import { AiSocket, aiSettings, searchContext } from '../client/sockets'
import { SearchByRequest } from './byRequest'
import { type SearchResultPage, searchResultList } from './goods'
import {
  filterParams,
  type SearchQuery,
  type SearchTransport,
  searchAsleepCode,
  searchMessages,
  sensitiveWordCodes,
} from './transport'

const result = record({
  code: jsonToInt,
  msg: jsonToString,
  id: jsonToString,
  name_jp: jsonToString,
  similar: jsonToBool,
  seq: jsonToIntOrNone,
})

interface NextPage {
  id: string
  seq?: number
}

/** For networks that block web sockets, such as those of some companies. */
const ordinarySearch = new SearchByRequest(true)

/** The host sends the translated keyword first, and then the items. */
export class SearchBySocket implements SearchTransport {
  readonly silenceMeansEmpty = true
  private readonly socket = new AiSocket('/search')

  async fetchPage(query: SearchQuery, next?: unknown, onTranslation?: (translated: string) => void) {
    // A list continues as it has begun.
    const isOrdinary = next ? !Object.hasOwn(next, 'id') : aiSettings.isBlocked
    if (isOrdinary) return ordinarySearch.fetchPage(query, next)
    if (next) return this.fetchMore(next as NextPage)
    try {
      return await this.fetchFirst(query, onTranslation)
    } catch (error) {
      if (!aiSettings.isBlocked) throw error
      return ordinarySearch.fetchPage(query)
    }
  }

  close() {
    this.socket.close()
  }

  private fetchFirst(query: SearchQuery, onTranslation?: (translated: string) => void) {
    const { keyword, siteIds, filters, translate, original, sort, paySource, paidOrders } = query
    // The AI host accepts only filters that are set, with each value as a text.
    const set = Object.entries(filters).filter(([, value]) => value !== '')
    const params = filterParams(Object.fromEntries(set.map(([name, value]) => [name, String(value)])))
    const question = {
      query: keyword,
      site_ids: siteIds.map(Number),
      pages: {},
      history: false,
      translate,
      original,
      order_pay_cnt: paidOrders,
      sort,
      version: 4,
      ...params,
      common: searchContext({ pay_src: paySource, ...params }),
    }
    console.debug(`[Result] socket send keyword=${keyword} sort=${sort}`)
    return this.request('search', question, { id: '' }, onTranslation)
  }

  private fetchMore({ id, seq }: NextPage) {
    console.debug(`[Result] socket more taskId=${id}\ndebugInt result moreSeq: ${seq}`)
    return this.request('more', { id, ack: seq, version: 4, common: searchContext() }, { id })
  }

  private request(event: 'search' | 'more', question: object, nextPage: NextPage, onTranslation?: (translated: string) => void) {
    let translate = ''
    let isSimilar = false
    return this.socket.request(event, question, (message): SearchResultPage | undefined => {
      const { code, msg, id, name_jp, similar, seq } = result(message)
      if (code === searchAsleepCode || sensitiveWordCodes.includes(code)) throw new ApiError(msg, code)
      if (code < 0) throw new ApiError(msg || '搜索没有成功，请重试', code)
      if (code === searchMessages.named) {
        nextPage.id = id
        translate = name_jp
        isSimilar = similar
        onTranslation?.(translate)
      }
      if (code !== searchMessages.results) return undefined
      const list = requiredList(searchResultList)(message.data)
      return { list, hasMore: list.length > 0, next: { ...nextPage, seq }, translate, isSimilar, syncFilter: {} }
    })
  }
}

export class SearchSuggestionSocket {
  private readonly socket = new AiSocket('/search')

  fetchSuggestions(keyword: string) {
    const question = { query: keyword, common: searchContext({ pay_src: '' }) }
    console.debug(`[Suggest] end send start ${keyword}`)
    return this.socket.request('suggest', question, ({ code, data }) =>
      code === searchMessages.suggestions ? jsonToStringList(data) : undefined,
    )
  }

  close() {
    this.socket.close()
  }
}
