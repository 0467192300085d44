import { buildAiSearchHostUrl } from '../client/hosts'
import {
  defaultsUnlessSent,
  jsonToObject,
  jsonToString,
  jsonToStringMap,
  listOf,
  oneOf,
  orEmpty,
  type RecordOf,
  record,
} from '../client/read'
import { get } from '../client/request'

const sortChoice = record({ label: jsonToString, value: jsonToString })
export type SortChoice = RecordOf<typeof sortChoice>

const searchSortOption = record({
  label: jsonToString,
  value: jsonToString,
  /** "select" opens a list of choices. "order" is a button that changes the direction with each tap. */
  type: oneOf(['click', 'order', 'select']),
  options: (json: unknown) => json,
})
export type SearchSortOption = RecordOf<typeof searchSortOption>

const searchSortOptionList = defaultsUnlessSent(
  record({
    default: jsonToString,
    list: listOf(searchSortOption),
  }),
)
export type SearchSortOptionList = RecordOf<typeof searchSortOptionList>

type SortParams = { site_id: string }
const path = '/Search/getSortList'
const askApi = get<SortParams, SearchSortOptionList>(path, searchSortOptionList)
const askAi = get<SortParams, SearchSortOptionList>(path, searchSortOptionList, { baseUrl: buildAiSearchHostUrl })

export const searchGetSortList = (siteId: string, fromAi: boolean) => (fromAi ? askAi : askApi)({ site_id: siteId })

export const sortOptionChoices = ({ type, options }: SearchSortOption) =>
  type === 'select' ? orEmpty(listOf(sortChoice))(options) : []

const directionNames: Record<string, string> = { asc: '升序', desc: '降序' }

/** In the order in which taps change them. */
export const sortOptionDirections = ({ type, label, options }: SearchSortOption): SortChoice[] =>
  type === 'order' && jsonToObject(options)
    ? [...jsonToStringMap(options)].map(([code, value]) => ({ label: `${label} - ${directionNames[code] ?? code}`, value }))
    : []

export const allSortChoices = ({ list }: SearchSortOptionList): SortChoice[] =>
  list.flatMap((option) => {
    const choices = [...sortOptionChoices(option), ...sortOptionDirections(option)]
    return choices.length ? choices : [option]
  })

export const clickOption = (label: string, value: string): SearchSortOption => ({
  label,
  value,
  type: 'click',
  options: undefined,
})

/** The orders of search results, by their codes. The empty one puts the best fit first. */
const searchOrders = {
  '': '综合推荐',
  price_desc: '价格从高到低',
  price_asc: '价格从低到高',
  modify_newest: '最新商品',
  nums_like: '人气',
}
export type SearchOrder = keyof typeof searchOrders

/** For a site that sends no options, and for all sites together. */
export const standardSortOptions: SearchSortOptionList = {
  default: '',
  list: Object.entries(searchOrders).map(([value, label]) => clickOption(label, value)),
}

export const sortOptionsOfPool: SearchSortOptionList = {
  default: 'modify_newest',
  list: [
    clickOption('最新', 'modify_newest'),
    { label: '价格', value: '', type: 'order', options: { asc: 'price_asc', desc: 'price_desc' } },
  ],
}

export const sortOptionsInRow: SearchSortOptionList = {
  default: '',
  list: [clickOption('推荐', ''), clickOption('人气', 'nums_like'), ...sortOptionsOfPool.list],
}
