import { buildSettings } from '~/device/settings'
import { showToastMessage } from '~/ui/feedback/feedback'

interface WebPageCard {
  /** The name of the goods. */
  summary?: string
  /** The address of a picture. */
  picture?: string
  targetUrl: string
}

const title = '澄岫市集'

const hearQQ = (answer: unknown) => console.debug('[QQ]', answer)
let isHeard = false

/** The whole address, as others can open it. Undefined if the address is invalid. */
function readable(address: string) {
  const here = globalThis.location?.href
  return URL.canParse(address, here) ? new URL(address, here).href : undefined
}

/** Lets the user send a web page to a friend on QQ. */
export async function shareToQQ({ summary, picture = '', targetUrl }: WebPageCard) {
  const { QQ } = await import('~/device/plugins')
  const imageUri = picture && readable(picture)
  try {
    if (!isHeard) await QQ.addListener('response', hearQQ)
    isHeard = true
    await QQ.setIsPermissionGranted({ granted: true })
    await QQ.registerApp(buildSettings.qq)
    await QQ.shareWebpage({
      scene: 0,
      title,
      ...(summary && { summary }),
      ...(imageUri !== undefined && { imageUri }),
      targetUrl,
      extInt: 0,
    })
  } catch (error) {
    hearQQ(error)
    if ((error as { code?: string }).code === 'UNIMPLEMENTED') await shareByBrowser({ title, text: summary, url: targetUrl })
  }
}

/** Lets the user share a page through the browser, which can do so on phones. */
async function shareByBrowser(page: ShareData) {
  if (!navigator.share) return void showToastMessage('请复制链接，发给QQ好友')
  // Fails if the user cancels.
  await navigator.share(page).catch(hearQQ)
}
