import { when } from 'mobx'
import { currentApiEnvironment } from '~/api/client/hosts'
import { parseUrl } from '~/api/client/parseUrl'
import { delay } from '~/device/clock'
import { phone } from '~/device/phone'
import { withoutQuery } from '~/device/userLog'
import { connection } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'

const triesPerUrl = 3
const pauseBetweenTries = 100
/** Milliseconds before a picture that failed on all hosts is requested again, unless the phone was offline meanwhile. */
export const restAfterFailure = 30_000

type OnTry = (index: number) => void

const rescuedUrls = new Map<string, string>()
const fallbacks = new Map<string, Promise<string | undefined>>()
const reportedUrls = new Set<string>()

export const fallbackUrl = (imageUrl: string) => rescuedUrls.get(imageUrl)

/**
 * Looks for a picture on its site's other hosts, after its own URL has failed. Returns the URL that works, if any. Components
 * with the same picture share one search. `onTry` is called with the number of the URL that is tried, counted from 1.
 */
export function findFallback(imageUrl: string, siteKey: string, onTry?: OnTry) {
  const running = fallbacks.get(imageUrl)
  if (running) return running
  const { reconnects } = connection
  const fallback = firstThatLoads(imageUrl, siteKey, onTry)
  fallbacks.set(imageUrl, fallback)
  fallback.then((url) => {
    if (url === imageUrl) rescuedUrls.delete(imageUrl)
    else if (url) rescuedUrls.set(imageUrl, url)
    const forget = () => void fallbacks.delete(imageUrl)
    when(() => Boolean(url) || connection.reconnects > reconnects, forget, { timeout: restAfterFailure, onError: forget })
  })
  return fallback
}

async function firstThatLoads(imageUrl: string, siteKey: string, onTry?: OnTry) {
  const urls = pictureUrls(imageUrl, siteKey)
  // The browser may have stored something else instead of the picture, such as the sign-in page of a Wi-Fi.
  await fetch(imageUrl, { cache: 'reload', mode: 'no-cors', credentials: 'omit' }).catch(() => {})
  for (const [index, url] of urls.entries()) {
    if (index) console.debug(`tryNextUrl: ${withoutQuery(url)}`)
    onTry?.(index + 1)
    for (let tries = url === imageUrl ? 1 : 0; tries < triesPerUrl; tries++) {
      if (tries) await delay(pauseBetweenTries)
      if (await checkLoads(url)) return url
    }
    reportFailure(url)
  }
}

export function pictureUrls(imageUrl: string, siteKey: string) {
  const hosts = remoteConfig.config?.image_replace_host?.[siteKey]
  const others = Array.isArray(hosts) ? hosts.map((host) => replaceHost(imageUrl, String(host))) : []
  return [imageUrl, ...others.filter((url) => url !== undefined)]
}

function replaceHost(imageUrl: string, host: string) {
  const [url, hostUrl] = [parseUrl(imageUrl), parseUrl(host)]
  return url && hostUrl && Object.assign(url, { protocol: hostUrl.protocol, hostname: hostUrl.hostname }).href
}

export const checkLoads = (url: string) =>
  new Promise<boolean>((resolve) => {
    const picture = new Image()
    picture.onload = () => resolve(true)
    picture.onerror = () => resolve(false)
    picture.src = url
  })

function reportFailure(url: string) {
  // A failure while offline says nothing about the host.
  if (/^(data|blob):/.test(url) || connection.isLost) return
  console.debug(`[Image Error] ${withoutQuery(url)}`)
  if (reportedUrls.has(url)) return
  reportedUrls.add(url)
  sendUserActionEvent({
    ns: 'img_exception',
    mt: url,
    tai: userStore.userIdOrZero,
    ent: [remoteConfig.config?.client_ip ?? '', phone.appVersion, phone.os, phone.model].join('|'),
    ext: '',
    act: /^(online|vo1|vo2)$/.test(currentApiEnvironment()) ? '1' : '0',
  })
}
