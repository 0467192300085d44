import { isWebAddress } from './openers'

/** The back end sends the domain with or without `https://`. Undefined if it isn't a web URL. */
export function sourceAddress(domain: string) {
  const address = domain.includes('://') ? domain : `https://${domain}`
  return isWebAddress(address) && !new URL(address).username ? address : undefined
}
