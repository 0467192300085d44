import { loadOnce } from '~/device/loadOnce'
import { pushSettings } from '~/device/push'
import { showSignInPanel } from '~/features/signin/openers'
import { linkSettings } from '~/navigation/links'
import { signInPanel } from '~/navigation/signInGuard'
import { waitForConfig } from '~/navigation/waitForConfig'
import { explainMissingCode } from './missingCode'

let links: typeof import('../links/openActionLink') | undefined
export const loadLinks = loadOnce(async () => {
  links = await import('../links/openActionLink')
  return links
})

/**
 * Tells the navigation which code opens links and the sign-in, since that lies on a higher floor. If the code of any page
 * doesn't arrive, the user is told why.
 */
export function connectNavigation() {
  linkSettings.open = async (link, options) =>
    (await waitForConfig(links ? undefined : loadLinks())) && (links?.openActionLink(link, options) ?? false)
  pushSettings.isUsable = async (link) => (await loadLinks()).isUsable(link)
  signInPanel.show = async () => ((await waitForConfig()) ? showSignInPanel() : undefined)
  linkSettings.paths = async () => (await import('../links/routes')).routes
  addEventListener('vite:preloadError', explainMissingCode)
}
