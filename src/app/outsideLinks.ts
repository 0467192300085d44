import { when } from 'mobx'
import { appEvents } from '~/api/client/events'
import { jsonToFlag, jsonToObject } from '~/api/client/read'
import { pageSettled } from '~/device/idle'
import { withoutQuery } from '~/device/userLog'
import { layers } from '~/navigation/layers'
import { openActionLink, readAppLink, readLink } from '~/navigation/links'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { tryDecodeJson } from './links/tryDecodeJson'

declare global {
  interface WindowEventMap {
    outsidelink: CustomEvent<string>
  }
}

/** The browser stores the link whose page is loading under this name, in case the user opens the app again meanwhile. */
const key = 'link_on_its_way'

export function takeLink() {
  const url = new URL(location.href)
  const link = url.searchParams.get('link')
  if (!link) return attempt(() => sessionStorage.getItem(key) ?? undefined)
  url.searchParams.delete('link')
  history.replaceState(history.state, '', url)
  return link
}

/** Uses the browser's storage, which the user may have forbidden. */
function attempt<T>(step: () => T) {
  try {
    return step()
  } catch {
    return undefined
  }
}

export async function watchOutsideLinks(first?: string) {
  console.debug(`[Prepare] universal links\n[initial][link]initialLink: ${withoutQuery(first)}`)
  addEventListener('outsidelink', ({ detail }) => void receive(String(detail)))
  if (first) await receive(first)
  else if (history.state?.trail?.links.length) {
    layers.isReopening = true
    await reopen().catch(() => {})
    layers.isReopening = false
  }
  console.debug('[UniLink] end universal links init')
}

/** Links from outside go first, and so does an interrupted payment: `showLastPayment` opens its order. */
async function reopen(): Promise<void> {
  const { hasInterruptedPayment } = await import('~/features/payment/pendingPayments')
  await when(() => layers.stack.length > 0)
  const trail: typeof layers.trail = history.state.trail
  const [top, linkBelow] = trail.links.toReversed()
  if (!top || newestLink || hasInterruptedPayment() || (trail.user && trail.user !== userStore.currentUserId)) return
  const goingBack = new Promise<true>((resolve) => addEventListener('popstate', () => resolve(true), { once: true }))
  const hasGoneBack = await Promise.race([openPage(top), goingBack])
  if (hasGoneBack && !layers.depth) {
    history.replaceState({ ...history.state, trail: { ...trail, links: trail.links.slice(0, -1) } }, '')
    return reopen()
  }
  if (!linkBelow || !layers.depth) return
  await openActionLink(linkBelow, { fromOutside: true, isBelow: true })
  await pageSettled()
}

/** The last link from outside. */
let newestLink = ''

export const isStartedByLink = () => readAppLink(newestLink) !== undefined

/** If several links come before the app is ready, only the last one opens. */
async function receive(link: string) {
  if (readAppLink(link)) attempt(() => sessionStorage.setItem(key, link))
  newestLink = link
  const isReady = () => layers.stack.length > 0 && (!readAppLink(link) || layers.mayLeave())
  if (!isReady()) {
    await when(isReady)
    if (link !== newestLink) return
  }
  await handleOutsideLink(link)
}

/** If the page's code can't be loaded, opening the app again still leads there. */
async function openPage(link: string) {
  let isLost = false
  const lose = () => {
    isLost = true
  }
  addEventListener('vite:preloadError', lose)
  await openActionLink(link, { fromOutside: true })
  await when(() => !layers.loadingLayers.length)
  removeEventListener('vite:preloadError', lose)
  if (!isLost || layers.depth) attempt(() => sessionStorage.removeItem(key))
  await pageSettled()
}

function handleOutsideLink(link: string) {
  console.debug(`[listen][link]--${withoutQuery(link)}`)
  if (readAppLink(link)) return openPage(link)
  const { host, query } = readLink(link, 'voapp') ?? {}
  // Anyone can write such a link, so it isn't trusted: the app only asks the back end whether the expected payment was made.
  if (host === 'alipay')
    appEvents.publish('paymentReturn', {
      mayBePaid: jsonToFlag(query?.pay_status) || readAppLink(query?.action ?? '')?.path === '/check_pay',
      claim: query?.errmsg,
    })
  if (host === 'mall' && query) sendLaunchEvent(query)
}

function sendLaunchEvent({ ad_id, ad_ch, ad_ext, user_key, user_id, uuid, search_keyword }: Record<string, string>) {
  const details = jsonToObject(tryDecodeJson(ad_ext))
  sendUserActionEvent({
    ns: 'launch',
    mt: ad_id,
    tai: ad_ch,
    ent: '1',
    ext: details ? JSON.stringify({ ...details, tl_user_key: user_key, tl_user_id: user_id }) : ad_ext,
    act: uuid,
    pos: search_keyword,
  })
}
