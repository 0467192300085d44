import { parseUrl } from '~/api/client/parseUrl'
import { buildSettings } from '~/device/settings'
import { showToastMessage } from '~/ui/feedback/feedback'

interface WebPageCard {
  summary?: string
  /** URL of a picture. */
  picture?: string
  targetUrl: string
}

const title = '澄岫市集'

const logQQ = (response: unknown) => console.debug('[QQ]', response)
let isListening = false

/** Others can't open a relative URL. Undefined if it is invalid. */
const absoluteUrl = (url: string) => parseUrl(url, globalThis.location?.href)?.href

export async function shareToQQ({ summary, picture = '', targetUrl }: WebPageCard) {
  const { QQ } = await import('~/device/plugins')
  const imageUri = picture && absoluteUrl(picture)
  try {
    if (!isListening) await QQ.addListener('response', logQQ)
    isListening = true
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
    logQQ(error)
    if ((error as { code?: string }).code === 'UNIMPLEMENTED') await shareByBrowser({ title, text: summary, url: targetUrl })
  }
}

async function shareByBrowser(page: ShareData) {
  if (!navigator.share) return void showToastMessage('请复制链接，发给QQ好友')
  // Fails if the user cancels.
  await navigator.share(page).catch(logQQ)
}
