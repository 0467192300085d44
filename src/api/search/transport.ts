import { ApiError } from '../client/request'
import type { SearchResultPage } from './goods'

/** What is searched for, and how. */
export interface SearchQuery {
  keyword: string
  siteIds: string[]
  /** Whether this query is part of a search of several sites, even if it asks only one of them. */
  together: boolean
  sort: string
  /** The chosen filters, by their names. */
  filters: Record<string, string | number>
  /** Whether the keyword may be translated. */
  translate: boolean
  /** Whether to search for exactly the words that the user has typed. */
  original: boolean
  /** Whether the user typed the keyword, or only tapped it. */
  userInput: boolean
  /** The page or list from which the user came, as statistics name it. */
  paySource: string
  /** How many orders the user has paid. */
  paidOrders: number
}

/** A way in which the app sends searches to the back end: single requests, or a connection. */
export interface SearchTransport {
  /** Whether the statistics take a search without an answer for one that found nothing. */
  readonly silenceCounts: boolean
  /**
   * Reads the first page, or the one after the page whose `next` is given. `hearTranslation` is called with the translated keyword if
   * that is known before the goods.
   */
  read(query: SearchQuery, next?: unknown, hearTranslation?: (translated: string) => void): Promise<SearchResultPage>
  /** Gives up all questions that are still open. */
  close(): void
}

/** Names filters as requests do: `filter[price]`. */
export const filterParams = (filters: Record<string, string | number>) =>
  Object.fromEntries(Object.entries(filters).map(([name, value]) => [`filter[${name}]`, value]))

/** The messages by which the AI host answers a search over a connection. 1004 answers two kinds of questions. */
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
/** The codes with which the back end refuses an improper keyword or picture. */
export const sensitiveWordCodes = [6002, sensitiveWord, searchMessages.improperWord, searchMessages.improperPicture]
/** The code with which the back end says that the search is out of order. */
export const searchAsleepCode = 6006

/** Why a search was refused, if it was: the word itself is not allowed, or the search is down. */
export function refusalOf(error: unknown): SearchRefusal | undefined {
  if (!(error instanceof ApiError)) return undefined
  if (sensitiveWordCodes.includes(error.code)) return 'sensitive'
  return error.code === searchAsleepCode ? 'asleep' : undefined
}
export type SearchRefusal = 'sensitive' | 'asleep'
