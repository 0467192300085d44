import { jsonToStringList } from '~/api/client/read'
import { type CardPageRecord, storedCardPage } from '~/api/content/pages'
import { CachedRequest } from '~/stores/CachedRequest'
import { StoredValue } from '~/stores/storage/StoredValue'

type Request = () => Promise<CardPageRecord>

const cachedRequest = (name: string, request: Request) => new CachedRequest(name, request, storedCardPage)

const maxPagesBesidesHome = 8

/** The one visited last comes first. */
const visitedPages = new StoredValue('kept_pages', jsonToStringList)

/**
 * A card page as it was at its last visit. Storing one removes the page that wasn't visited for longest. The first part of a page
 * is stored apart from the whole page, which it would cut short.
 */
export function cachedPage({ page_id, isPaged }: { page_id?: string; isPaged?: boolean }, request: Request) {
  if (page_id === undefined) return cachedRequest('home', request)
  const name = isPaged ? `${page_id} in parts` : page_id
  const pages = [name, ...visitedPages.value.filter((other) => other !== name)]
  for (const old of pages.splice(maxPagesBesidesHome)) cachedRequest(`page_${old}`, request).clear()
  visitedPages.set(pages)
  return cachedRequest(`page_${name}`, request)
}
