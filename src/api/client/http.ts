import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'

const via = (gateway: string, url: string) => (gateway ? url.replace(/^https?:\/\//, gateway) : url)

/** The address under which this browser reaches one of the service's hosts. */
export const viaGateway = (url: string) => via(buildSettings.gateway, url)

/** The address from which the app can load the bytes of a picture. */
const readable = (url: string) =>
  new URL(url, globalThis.location?.href).origin === globalThis.location?.origin ? url : via(buildSettings.pictureGateway, url)

const picturesAccepted = 'image/webp,image/jpeg,image/apng,image/svg+xml,image/*,*/*;q=0.8'

/**
 * Downloads a picture from anywhere on the web, without the parameters and signature of the back end's requests. Gives
 * up after `timeout` milliseconds.
 */
export async function downloadUrlBytes(url: string, timeout = 60_000): Promise<Blob> {
  const { protocol } = new URL(url, globalThis.location?.href)
  if (!/^https?:$/.test(protocol)) throw new TypeError(`not an address of the web: ${protocol}`)
  const reply = await fetch(readable(url), {
    headers: { accept: picturesAccepted },
    // The copy in the browser's cache was fetched without permission to read it, so the picture is fetched again.
    cache: 'reload',
    signal: AbortSignal.timeout(timeout),
  })
  if (!reply.ok) throw new UserFacingError(`网络请求失败[statusCode: ${reply.status}]。`)
  return reply.blob()
}

/** Whether a web page exists. Where its host forbids the app to read it, any answer counts as yes. */
export const urlExists = (url: string) =>
  fetch(url, { mode: 'no-cors', signal: AbortSignal.timeout(20_000) }).then(
    ({ status }) => status < 500,
    () => false,
  )
