import { loadOnce } from '~/device/loadOnce'
import { linkSettings } from '~/navigation/links'
import { showToastMessage } from '~/ui/feedback/feedback'

export const loadLinks = loadOnce(() => import('../links/openActionLink'))

/** Says who opens links. And a page whose code does not arrive says so, however it was opened. */
export function connectNavigation() {
  linkSettings.open = async (link, options) => {
    const links = await loadLinks().catch(() => undefined)
    return links?.openActionLink(link, options) ?? false
  }
  linkSettings.paths = async () => (await import('../links/routes')).routes
  addEventListener('vite:preloadError', () => showToastMessage('网络不给力，请稍后再试'))
}
