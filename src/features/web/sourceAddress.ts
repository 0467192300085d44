import { isBehindGateway } from '~/api/road/hosts'
import { viaGateway } from '~/api/road/http'
import { isWebAddress } from './openers'

/** Where a shop lies on the web, which the back end names with or without `https://`. Nothing for whatever else it may have sent. */
export function sourceAddress(domain: string) {
  const address = domain.includes('://') ? domain : `https://${domain}`
  return isWebAddress(address) && !new URL(address).username ? address : undefined
}

/** Opens an address in the phone's own browser, or in another app that knows it. */
export function openOutside(address: string) {
  const { href, hostname } = new URL(address)
  window.open(isBehindGateway(hostname) ? viaGateway(href) : href, '_blank', 'noopener')
}
