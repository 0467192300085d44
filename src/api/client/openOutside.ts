import { pageUnload } from '~/device/pageUnload'
import { hasOtherApps, isPhoneApp } from '~/device/phone'
import { isBehindGateway } from './hosts'
import { viaGateway } from './http'

/** Returns whether another app, such as the phone's browser, has taken the address. */
async function launch(url: string) {
  const { AppLauncher } = await import('~/device/plugins')
  return AppLauncher.openUrl({ url }).then(
    ({ completed }) => completed,
    () => false,
  )
}

/**
 * Opens an address in the app that it belongs to, or in the phone's browser. Returns whether that worked. With `orHere` the address opens
 * in this window where a browser refuses to open another one.
 */
export async function openOutside(address: string, { orHere = false } = {}) {
  // A plain browser opens windows only right after a tap, so nothing is asked there first.
  if (hasOtherApps()) {
    const isOpen = await launch(address)
    if (isOpen || isPhoneApp) return isOpen
  }
  const { href, hostname, protocol } = new URL(address, globalThis.location?.href)
  const reached = isBehindGateway(hostname) ? viaGateway(href) : href
  const opened = window.open(reached, '_blank')
  // The opened page belongs to somebody else, so it gets no means to lead this window elsewhere.
  if (opened) opened.opener = null
  else if (orHere && /^https?:$/.test(protocol)) pageUnload.begin(() => location.assign(reached))
  else if (orHere) location.assign(reached)
  return Boolean(opened) || orHere
}
