import { ApiError } from '../road/request'
import type { SearchResultPage } from './goods'

/** What is searched for, and how. */
export interface SearchQuery {
  keyword: string
  siteIds: string[]
  /** Whether it belongs to a search of several sites, though it may be about a single one of them. */
  together: boolean
  sort: string
  /** The filters by their names. */
  filters: Record<string, string | number>
  /** Whether the keyword may be translated. */
  translate: boolean
  /** Has the keyword searched for as it was typed, and nothing else. */
  original: boolean
  /** Whether the user typed the keyword, or only tapped it. */
  userInput: boolean
  /** Where the user came from, as the back end names it. */
  paySource: string
  /** How many orders the user has paid. */
  paidOrders: number
}

/** A road on which searches reach the back end. */
export interface SearchTransport {
  /** Whether the statistics take a search without an answer for one that found nothing. */
  readonly silenceCounts: boolean
  /**
   * Reads the first page, or the one that an earlier page named as its `next`. `hearTranslation` is told what the keyword was translated
   * to, where that is known before the goods.
   */
  read(query: SearchQuery, next?: unknown, hearTranslation?: (translated: string) => void): Promise<SearchResultPage>
  /** Gives up all questions that are still open. */
  close(): void
}

/** Filters as requests carry them. */
export const filterParams = (filters: Record<string, string | number>) =>
  Object.fromEntries(Object.entries(filters).map(([name, value]) => [`filter[${name}]`, value]))

export const sensitiveWord = 6008
/** The back end finds the word or the picture itself improper. */
export const sensitiveWordCodes = [6002, sensitiveWord, 3001, 2002]
/** The search itself is down. */
export const searchAsleepCode = 6006

/** Why a search was refused, if it was: the word itself is not allowed, or the search is down. */
export function refusalOf(error: unknown): SearchRefusal | undefined {
  if (!(error instanceof ApiError)) return undefined
  if (sensitiveWordCodes.includes(error.code)) return 'sensitive'
  return error.code === searchAsleepCode ? 'asleep' : undefined
}
export type SearchRefusal = 'sensitive' | 'asleep'
