import { isWebUrl } from '~/api/client/isWebUrl'

/** The back end sends the domain with or without `https://`. Undefined if it isn't a web URL. */
export function sourceUrl(domain: string) {
  const url = domain.includes('://') ? domain : `https://${domain}`
  return isWebUrl(url) && !new URL(url).username ? url : undefined
}
