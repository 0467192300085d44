import { ApiError } from '../client/request'
import type { SearchResultPage } from './goods'

export interface SearchQuery {
  keyword: string
  siteIds: string[]
  /** Whether this query is part of a search of several sites, even if it asks only one of them. */
  isTogether: boolean
  sort: string
  filters: Record<string, string | number>
  translate: boolean
  /** Whether to search for exactly the words that the user has typed. */
  original: boolean
  /** Whether the user typed the keyword, instead of tapping it. */
  userInput: boolean
  /** The page or list where the user came from, for statistics. */
  paySource: string
  paidOrders: number
}

export interface SearchTransport {
  /** Whether the statistics count a search without a response as one that found nothing. */
  readonly silenceMeansEmpty: boolean
  /**
   * Reads the first page, or the one after the page that returned `next`. `onTranslation` is called with the translated keyword
   * if that is known before the items.
   */
  fetchPage(query: SearchQuery, next?: unknown, onTranslation?: (translated: string) => void): Promise<SearchResultPage>
  close(): void
}

export const filterParams = (filters: Record<string, string | number>) =>
  Object.fromEntries(Object.entries(filters).map(([name, value]) => [`filter[${name}]`, value]))

/** The AI host's messages during a search over a connection. The meaning of 1004 depends on the request. */
export const searchMessages = {
  results: 0,
  named: 1001,
  unknownPicture: 1002,
  exact: 1003,
  exactOnRequest: 1004,
  suggestions: 1004,
  boxes: 1005,
  described: 2001,
  improperPicture: 2002,
  improperWord: 3001,
} as const

export const sensitiveWord = 6008
export const sensitiveWordCodes = [6002, sensitiveWord, searchMessages.improperWord, searchMessages.improperPicture]
export const searchAsleepCode = 6006

/** `sensitive`: the keyword isn't allowed. `asleep`: the search is down. */
export function refusalOf(error: unknown): SearchRefusal | undefined {
  if (!(error instanceof ApiError)) return undefined
  if (sensitiveWordCodes.includes(error.code)) return 'sensitive'
  return error.code === searchAsleepCode ? 'asleep' : undefined
}
export type SearchRefusal = 'sensitive' | 'asleep'
