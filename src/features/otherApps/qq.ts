import { buildSettings } from '~/device/settings'
import { showToastMessage } from '~/ui/feedback/feedback'

interface WebPageCard {
  /** The goods' name. */
  summary?: string
  /** The address of a picture. */
  picture?: string
  targetUrl: string
}

const title = '澄岫市集'

const hearQQ = (answer: unknown) => console.debug('[QQ]', answer)
let isHeard = false

/** An address as others can reach it. Nothing where it can't be read. */
function readable(address: string) {
  const here = globalThis.location?.href
  return URL.canParse(address, here) ? new URL(address, here).href : undefined
}

/** Lets the user send a web page to a friend at QQ. */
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

/** A browser on a phone has a way of its own to other apps. */
async function shareByBrowser(page: ShareData) {
  if (!navigator.share) return void showToastMessage('请安装QQ')
  // Fails where the user thinks better of it.
  await navigator.share(page).catch(hearQQ)
}
