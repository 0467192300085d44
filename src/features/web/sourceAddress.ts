import { isWebAddress } from './openers'

/** Where a shop lies on the web, which the back end names with or without `https://`. Nothing for whatever else it may have sent. */
export function sourceAddress(domain: string) {
  const address = domain.includes('://') ? domain : `https://${domain}`
  return isWebAddress(address) && !new URL(address).username ? address : undefined
}
