import { pageUnload } from '~/device/pageUnload'
import { hasOtherApps, isPhoneApp } from '~/device/phone'
import { reachablePageUrl } from './hosts'

async function launch(url: string) {
  const { AppLauncher } = await import('~/device/plugins')
  return AppLauncher.openUrl({ url }).then(
    ({ completed }) => completed,
    () => false,
  )
}

/**
 * Opens a URL in its own app, or else in the phone's browser. Returns whether that worked. With `orHere`, it opens in this window
 * if the browser refuses a new one.
 */
export async function openOutside(url: string, { orHere = false } = {}) {
  // Browsers open a new window only right after a tap, so nothing is awaited there first.
  if (hasOtherApps()) {
    const isOpen = await launch(url)
    if (isOpen || isPhoneApp) return isOpen
  }
  const { href, protocol } = new URL(url, globalThis.location?.href)
  const reachableUrl = reachablePageUrl(href)
  const newWindow = window.open(reachableUrl, '_blank')
  // The opened page isn't ours, so it gets no access to this window.
  if (newWindow) newWindow.opener = null
  else if (orHere && /^https?:$/.test(protocol)) pageUnload.begin(() => location.assign(reachableUrl))
  else if (orHere) location.assign(reachableUrl)
  return Boolean(newWindow) || orHere
}
