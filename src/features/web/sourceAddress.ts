import { isWebAddress } from './openers'

/** URL of a shop's website, whose domain the back end sends with or without `https://`. Undefined if it isn't a web URL. */
export function sourceAddress(domain: string) {
  const address = domain.includes('://') ? domain : `https://${domain}`
  return isWebAddress(address) && !new URL(address).username ? address : undefined
}
