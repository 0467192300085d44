import { jsonToIntOrNone, jsonToString, jsonToStringList, listOf, orEmpty, type RecordOf, record, required } from '../client/read'
import { get, type NoParams } from '../client/request'

/** Returns a keyword that finds items similar to the one with this name. */
export const searchGetSimGoodsName = get<{ name: string }, string>('/Search/getSimGoodsName', jsonToString)

const listOfHotWords = listOf(
  record({
    word: jsonToString,
    /** Above 0: many people are searching for this word. Missing: yes for the words of one site, no for those of all sites. */
    hot: jsonToIntOrNone,
  }),
)
type HotWord = RecordOf<typeof listOfHotWords>[number]

export const searchGetHotWords = get<{ site_id: string }, HotWord[]>('/Search/getHotWords', listOfHotWords)

const allHotWords = required(
  record({
    all: jsonToStringList,
    site_list: orEmpty(
      listOf(
        record({
          site_id: jsonToString,
          search: jsonToStringList,
          loop: jsonToStringList,
          words: orEmpty(listOfHotWords),
        }),
      ),
    ),
    useragent: jsonToString,
  }),
)
export type AllHotWords = RecordOf<typeof allHotWords>

export const searchGetAllHotWords = get<NoParams, AllHotWords>('/Search/getAllHotWords', allHotWords)
