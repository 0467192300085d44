import { when } from 'mobx'
import { currentApiEnvironment } from '~/api/client/hosts'
import { phone } from '~/device/phone'
import { withoutQuery } from '~/device/userLog'
import { connection } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'

const triesPerAddress = 3
const pauseBetweenTries = 100
/** Milliseconds before a picture that failed on all hosts is requested again, unless the phone was offline meanwhile. */
const restAfterFailure = 30_000

type OnTry = (index: number) => void

const rescued = new Map<string, string>()
const rescues = new Map<string, Promise<string | undefined>>()
const reported = new Set<string>()

export const fallbackUrl = (imageUrl: string) => rescued.get(imageUrl)

/**
 * Looks for a picture on its site's other hosts, after its own URL has failed. Returns the URL that works, if any. Components
 * with the same picture share one search. `onTry` is called with the number of the URL that is tried, counted from 1.
 */
export function findFallback(imageUrl: string, siteKey: string, onTry?: OnTry) {
  const running = rescues.get(imageUrl)
  if (running) return running
  const { reconnects } = connection
  const rescue = firstThatLoads(imageUrl, siteKey, onTry)
  rescues.set(imageUrl, rescue)
  rescue.then((address) => {
    if (address === imageUrl) rescued.delete(imageUrl)
    else if (address) rescued.set(imageUrl, address)
    const forget = () => void rescues.delete(imageUrl)
    when(() => Boolean(address) || connection.reconnects > reconnects, forget, { timeout: restAfterFailure, onError: forget })
  })
  return rescue
}

async function firstThatLoads(imageUrl: string, siteKey: string, onTry?: OnTry) {
  const addresses = pictureAddresses(imageUrl, siteKey)
  for (const [index, address] of addresses.entries()) {
    if (index) console.debug(`tryNextUrl: ${withoutQuery(address)}`)
    onTry?.(index + 1)
    for (let tries = address === imageUrl ? 1 : 0; tries < triesPerAddress; tries++) {
      if (tries) await new Promise((resolve) => setTimeout(resolve, pauseBetweenTries))
      if (await checkLoads(address)) return address
    }
    reportFailure(address)
  }
}

export function pictureAddresses(imageUrl: string, siteKey: string) {
  const hosts = remoteConfig.config?.image_replace_host?.[siteKey]
  const others = Array.isArray(hosts) ? hosts.map((host) => replaceHost(imageUrl, String(host))) : []
  return [imageUrl, ...others.filter((address) => address !== undefined)]
}

function replaceHost(imageUrl: string, host: string) {
  try {
    const address = new URL(imageUrl)
    const { protocol, hostname } = new URL(host)
    return Object.assign(address, { protocol, hostname }).href
  } catch {
    return undefined
  }
}

export const checkLoads = (address: string) =>
  new Promise<boolean>((resolve) => {
    const picture = new Image()
    picture.onload = () => resolve(true)
    picture.onerror = () => resolve(false)
    picture.src = address
  })

function reportFailure(address: string) {
  // A failure while offline says nothing about the host.
  if (/^(data|blob):/.test(address) || connection.isLost) return
  console.debug(`[Image Error] ${withoutQuery(address)}`)
  if (reported.has(address)) return
  reported.add(address)
  sendUserActionEvent({
    ns: 'img_exception',
    mt: address,
    tai: userStore.sentUserId,
    ent: [remoteConfig.config?.client_ip ?? '', phone.appVersion, phone.os, phone.model].join('|'),
    ext: '',
    act: /^(online|vo1|vo2)$/.test(currentApiEnvironment()) ? '1' : '0',
  })
}
