import { jsonToString } from '~/api/client/read'
import { requestAhead } from '~/api/client/request'
import { loadOnce } from '~/device/loadOnce'
import { pushSettings } from '~/device/push'
import { showSignInPanel } from '~/features/signin/openers'
import { type ActionLink, type LinkOptions, linkSettings, readAppLink } from '~/navigation/links'
import { signInPanel } from '~/navigation/signInGuard'
import { waitForConfig } from '~/navigation/waitForConfig'
import { userActionSceneName } from '~/stores/statistics'
import { explainMissingCode } from './missingCode'

function requestGoodsAhead(link: ActionLink, { scene = {} }: LinkOptions) {
  const { path, query } = readAppLink(jsonToString(typeof link === 'string' ? link : link.action)) ?? {}
  if (path !== '/goods_detail' || !query?.pid) return
  const { pid, pay_src } = query
  requestAhead(
    '/Goods/detail',
    { pid, fetch_one_more: 0 },
    { pay_src: userActionSceneName(pay_src ? { paySource: pay_src } : scene) },
  )
}

let links: typeof import('../links/openActionLink') | undefined
export const loadLinks = loadOnce(async () => {
  links = await import('../links/openActionLink')
  return links
})

/** Tells the navigation which code opens links and the sign-in, since it can't import that. */
export function connectNavigation() {
  linkSettings.open = async (link, options) => {
    if (!links) requestGoodsAhead(link, options)
    return (await waitForConfig(links ? undefined : loadLinks())) && (links?.openActionLink(link, options) ?? false)
  }
  pushSettings.isUsable = async (link) => (await loadLinks()).isUsable(link)
  signInPanel.show = async () => ((await waitForConfig()) ? showSignInPanel() : undefined)
  linkSettings.paths = async () => (await import('../links/routes')).routes
  addEventListener('vite:preloadError', explainMissingCode)
}
