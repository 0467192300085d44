import { isWebAddress } from './openers'

/** The address of a shop's website, which the back end sends with or without `https://`. Undefined if it isn't a web address. */
export function sourceAddress(domain: string) {
  const address = domain.includes('://') ? domain : `https://${domain}`
  return isWebAddress(address) && !new URL(address).username ? address : undefined
}
