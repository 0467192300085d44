import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'

const via = (gateway: string, url: string) => (gateway ? url.replace(/^https?:\/\//, gateway) : url)

/** The URL by which this browser reaches one of the service's hosts. */
export const viaGateway = (url: string) => via(buildSettings.gateway, url)

/** The URL from which the app may read a picture's bytes. */
const readableUrl = (url: string) =>
  new URL(url, globalThis.location?.href).origin === globalThis.location?.origin ? url : via(buildSettings.pictureGateway, url)

/** Begins the message of each failure that the back end hasn't explained. What follows it only helps developers. */
export const requestFailed = '网络请求失败'
export const failureText = (status?: number) => `${requestFailed}[statusCode: ${status || null}]。`

const picturesAccepted = 'image/webp,image/jpeg,image/apng,image/svg+xml,image/*,*/*;q=0.8'

/** Downloads a picture from any host, without the parameters and signature of API requests. `timeout` is in milliseconds. */
export async function downloadUrlBytes(url: string, timeout = 60_000): Promise<Blob> {
  const { protocol } = new URL(url, globalThis.location?.href)
  if (!/^https?:$/.test(protocol)) throw new TypeError(`not a web URL: ${protocol}`)
  const response = await fetch(readableUrl(url), {
    headers: { accept: picturesAccepted },
    // The browser's cached copy was loaded without permission to read it, so load the picture again.
    cache: 'reload',
    // A stranger may have chosen the URL. With the session, it could act for the user.
    credentials: 'omit',
    signal: AbortSignal.timeout(timeout),
  })
  if (!response.ok) throw new UserFacingError(failureText(response.status))
  return response.blob()
}

/** If its host doesn't let the app read the response, any response counts as yes. */
export const urlExists = (url: string) =>
  fetch(url, { mode: 'no-cors', signal: AbortSignal.timeout(20_000) }).then(
    ({ status }) => status < 500,
    () => false,
  )
