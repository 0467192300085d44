import { jsonToStringList } from '~/api/client/read'
import { type CardPageRecord, keptCardPage } from '~/api/content/pages'
import { CachedRequest } from '~/stores/CachedRequest'
import { StoredValue } from '~/stores/storage/StoredValue'

type Request = () => Promise<CardPageRecord>

const kept = (name: string, request: Request) => new CachedRequest(name, request, keptCardPage)

/** How many pages the phone keeps beside the home page. */
const most = 8

/** The names of the kept pages. The one visited last comes first. */
const visited = new StoredValue('kept_pages', jsonToStringList)

/**
 * A card page as it was at its last visit. Keeping it removes the page that the user hasn't visited for longest. One that comes in parts
 * is kept apart from the same page as a whole, since its first part alone would leave the whole page without its end.
 */
export function cachedPage({ page_id, isPaged }: { page_id?: string; isPaged?: boolean }, request: Request) {
  if (page_id === undefined) return kept('home', request)
  const name = isPaged ? `${page_id} in parts` : page_id
  const pages = [name, ...visited.value.filter((other) => other !== name)]
  for (const old of pages.splice(most)) kept(`page_${old}`, request).forget()
  visited.set(pages)
  return kept(`page_${name}`, request)
}
