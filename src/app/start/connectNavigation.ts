import { jsonToString } from '~/api/client/read'
import { requestAhead } from '~/api/client/request'
import { loadOnce } from '~/device/loadOnce'
import { showSignInPanel } from '~/features/signin/openers'
import { appParts } from '~/navigation/appParts'
import { type ActionLink, type LinkOptions, readAppLink } from '~/navigation/links'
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

let links: typeof import('../links/followLink') | undefined
export const loadLinks = loadOnce(async () => {
  links = await import('../links/followLink')
  return links
})

const parts: typeof appParts = {
  async openLink(link, options) {
    if (!links) requestGoodsAhead(link, options)
    return (await waitForConfig(links ? undefined : loadLinks())) && (links?.followLink(link, options) ?? false)
  },
  linkPaths: async () => (await import('../links/routes')).routes,
  signIn: async () => ((await waitForConfig()) ? showSignInPanel() : undefined),
}

export function connectNavigation() {
  Object.assign(appParts, parts)
  addEventListener('vite:preloadError', explainMissingCode)
}
