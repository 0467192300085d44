import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { setClock, stopwatch } from '~/device/clock'
import { pageStays } from '~/device/pageUnload'
import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'
import { withoutQuery, writeUserLog } from '~/device/userLog'
import { buildApiHostUrl, currentApiEnvironment } from './hosts'
import { failureText, requestFailed, viaGateway } from './http'
import { parseResponse } from './parseResponse'
import { jsonToObject, jsonToString, type Reader, readAt } from './read'

/** The back end has refused a request. `code` says why. */
export class ApiError extends UserFacingError {
  constructor(
    message: string,
    readonly code: number,
    readonly data?: unknown,
  ) {
    super(message)
  }
}

/** No readable response came, but the back end may have done the work. */
export class LostResponse extends ApiError {
  constructor(message: string = requestFailed, data?: unknown) {
    super(message, -1, data)
  }
}
/** The back end can't be reached: no response came, or one from something else, such as a gateway's error page. */
export class UnreachableError extends LostResponse {}
/** No response came at all. Another host of the back end may still be reachable. */
export class NoResponseError extends UnreachableError {}

export const notSignedIn = 401

/** Whether the back end may have done the work, although the request failed. Look before you send it again. */
export const isLostResponse = (error: unknown) => error instanceof LostResponse

/**
 * Whether the back end itself has refused a request. The app's data may be outdated then: the user may have shipped the order
 * from another window.
 */
export const isRefused = (error: unknown) =>
  error instanceof ApiError && !(error instanceof LostResponse) && error.code !== notSignedIn

const unreadable = `${requestFailed}：格式错误。`

export const messageForSilentRefusal = '操作没有成功，请稍后再试'

export function refusalMessage(path: string, code: number, value: unknown) {
  const message = jsonToString(value)
  if (message) return message
  writeUserLog(`${path}: refused without a message, code ${code}`)
  return code === -1 ? requestFailed : messageForSilentRefusal
}

export type Params = Record<string, unknown>

/** Leaves out undefined values, which would be sent as empty texts. */
export const omitUndefined = <RequestParams extends Params>(params: RequestParams) =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined)) as RequestParams

/**
 * What the API client needs from the stores, which it can't import. `connectApiClient` provides it. Without that, no user
 * is signed in.
 */
export const requestSettings = {
  commonParams: (): Params => ({}),
  /** The id of the signed-in user, or ''. */
  user: () => '',
  /** Called when a request is sent. Returns what to do if the response says that the session has ended. */
  sessionEnder: () => () => {},
  /** Called if the API's host can't be reached. */
  onAway: () => {},
  /** Called after each successful request to the API. */
  onDone: () => {},
}

/** Set on the developer page, to see the shop at another hour. */
export const debugServerTime = { value: undefined as Date | undefined }

/** A `request_id` names what the user wants done once. The back end does it once, however often the id is sent. */
export const newRequestId = () => bytesToHex(randomBytes(16))

const textsOf = (params: Params) =>
  Object.entries(params)
    .filter(([key]) => key !== '')
    .map(([key, value]) => [key, jsonToString(value)] as const)

export function signRequestParams(params: Params): Record<string, string> {
  const entries = textsOf(params).sort(([a], [b]) => (a < b ? -1 : 1))
  const text = entries.map(([key, value]) => `${key}="${value}"`).join('-') + buildSettings.signingKey
  return { ...Object.fromEntries(entries), sign: bytesToHex(md5(utf8ToBytes(text))) }
}

interface RequestOptions {
  method?: 'GET' | 'POST'
  params?: Params
  /** Sent as JSON. Without it, the body is a form made of `params`. */
  data?: object
  hostPrefix?: 'activity'
  /** URL of another host than the API's. Its refusals are returned, not thrown. */
  baseUrl?: string
  /** Parameters that are added to the common ones and signed with them, such as `pay_src`. */
  extraCommonParams?: Params
  allowNonMapResponse?: boolean
  asBytes?: boolean
}

export const onActivityHost = { hostPrefix: 'activity' } as const

/**
 * Sends a request and returns the whole response. Every failure is a `UserFacingError`. A POST also fails if another user has
 * signed in meanwhile, so that the work doesn't go on in their name.
 */
export async function sendApiRequest(path: string, options: RequestOptions = {}): Promise<Record<string, unknown>> {
  const isForApi = !options.baseUrl && !options.hostPrefix
  const asker = requestSettings.user()
  const endSession = requestSettings.sessionEnder()
  try {
    console.debug(`[📦API]: ↗️ Pre-send ${path}`)
    const response = checkResponse(path, await fetchBody(signedUrl(path, options), options), options, endSession)
    if (isForApi) requestSettings.onDone()
    return response
  } catch (error) {
    if (error instanceof UnreachableError && isForApi) requestSettings.onAway()
    throw error
  } finally {
    if (options.method === 'POST') assertSameUser(asker)
  }
}

function assertSameUser(asker: string) {
  const user = requestSettings.user()
  if (asker && user && user !== asker) throw new ApiError('账号已切换，刚才的操作可能没有完成', notSignedIn)
}

const earlyResponses = new Map<string, ReturnType<typeof sendApiRequest>>()
const requestKey = (path: string, params: Params) => JSON.stringify([requestSettings.user(), path, params])

/**
 * Sends a GET before the code that needs its response has loaded. If the same operation is called within 20 seconds, it takes
 * that response, once.
 */
export function requestAhead(path: string, params: Params, extraCommonParams?: Params) {
  const key = requestKey(path, params)
  if (earlyResponses.has(key)) return
  const response = sendApiRequest(path, { params, extraCommonParams })
  // After a failure, the operation sends its own request: the connection may be back by then.
  response.catch(() => earlyResponses.delete(key))
  earlyResponses.set(key, response)
  setTimeout(() => earlyResponses.delete(key), 20_000)
}

function takeEarlyResponse(path: string, params: Params) {
  const key = requestKey(path, params)
  const response = earlyResponses.get(key)
  earlyResponses.delete(key)
  return response
}

function signedUrl(path: string, { method = 'GET', params, baseUrl, hostPrefix, extraCommonParams }: RequestOptions) {
  const common = { ...requestSettings.commonParams(), ...extraCommonParams, method: path }
  const query = new URLSearchParams(signRequestParams(method === 'GET' ? { ...params, ...common } : common))
  return `${baseUrl || buildApiHostUrl(currentApiEnvironment(), hostPrefix)}${path}?${query}`
}

/** Fails if the response is unreadable or a refusal. */
function checkResponse(
  path: string,
  { status, body, respondedAt, requestTime }: Awaited<ReturnType<typeof fetchBody>>,
  options: RequestOptions,
  endSession: () => void,
) {
  if (!status || status >= 500) throw new UnreachableError(failureText(status))
  if (status < 200 || status > 299) throw new UserFacingError(failureText(status))

  const response = body instanceof Blob ? undefined : jsonToObject(body)
  if (!response) {
    if (options.allowNonMapResponse || options.baseUrl) return { data: body }
    console.debug(`[📦API]: ↙️ Invalid response data, not a dictionary, type is ${typeof body}`)
    writeUserLog(`${path}: ${unreadable}`)
    throw new UnreachableError(unreadable, body)
  }
  if (respondedAt && !options.baseUrl) setClock(respondedAt, requestTime)
  const code = /^[+-]?\d+$/.test(jsonToString(response.code)) ? Number(response.code) : -1
  if (code === notSignedIn) endSession()
  if (code === 0 || options.baseUrl) return response
  const message = refusalMessage(path, code, response.msg)
  throw code === -1
    ? new LostResponse(message, jsonToObject(response.data))
    : new ApiError(message, code, jsonToObject(response.data))
}

async function fetchBody(url: string, { method = 'GET', data, params = {}, asBytes }: RequestOptions) {
  const time = debugServerTime.value
  const requestTime = stopwatch()
  try {
    const response = await fetch(viaGateway(url), {
      method,
      body: method === 'GET' ? undefined : data ? JSON.stringify(data) : formOf(params),
      headers: {
        ...(data && { 'content-type': 'application/json' }),
        ...(time && { 'Vantorel-TM': String(Math.floor(time.getTime() / 1000)) }),
      },
      credentials: 'include',
      // The browser might store the page of a Wi-Fi's sign-in as the response.
      cache: 'no-store',
      // Follow no redirect: requests name the user, and must not reach another host.
      redirect: 'manual',
      // A photo may take long to upload over a slow connection.
      signal: AbortSignal.timeout('file' in params ? 120_000 : 20_000),
    })
    // A refusal is JSON, even if the request asks for a file.
    const hasBytes = asBytes && response.ok && !response.headers.get('content-type')?.includes('json')
    const body = hasBytes ? await response.blob() : parseOrText(await response.text())
    const respondedAt = Date.parse(response.headers.get('date') ?? '')
    return { status: response.status, body, respondedAt, requestTime: requestTime() }
  } catch (error) {
    await pageStays()
    writeUserLog(`网络异常: ${withoutQuery(url)}`, error)
    throw new NoResponseError()
  }
}

function parseOrText(text: string) {
  try {
    return parseResponse(text)
  } catch {
    return text
  }
}

function formOf(params: Params) {
  const form = new FormData()
  for (const [name, text] of textsOf(params)) form.append(name, params[name] instanceof File ? params[name] : text)
  return form
}

type Options = Omit<RequestOptions, 'method' | 'params' | 'baseUrl'> & { baseUrl?: () => string }

const operation =
  (method: 'GET' | 'POST') =>
  <RequestParams extends Params, T>(path: string, read: Reader<T>, options: Options = {}) =>
  async (params: RequestParams, extraCommonParams?: Params): Promise<T> => {
    const request = { ...options, baseUrl: options.baseUrl?.(), method, params, extraCommonParams }
    const response = await (takeEarlyResponse(path, params) ?? sendApiRequest(path, request))
    try {
      return readAt(path, read, response.data)
    } catch (error) {
      writeUserLog(`${path}: unreadable response`, error)
      throw new LostResponse(unreadable, response.data)
    }
  }

/** One operation of the back end: its path, and the reader of its response. */
export const get = operation('GET')
/**
 * Like `get`, but sends its fields in a form, unsigned. For changes that no other page shows. For all others use `post` or its
 * neighbours in `changes.ts`, which publish the change.
 */
export const postQuietly = operation('POST')

/** For a page that is useless without data. Fails with these words if `ask` resolves with undefined. */
export const orFail =
  <RequestParams, T>(message: string, ask: (params: RequestParams) => Promise<T | undefined>) =>
  async (params: RequestParams): Promise<T> => {
    const response = await ask(params)
    if (response === undefined) throw new UserFacingError(message)
    return response
  }

export const noContent: Reader<void> = () => {}
export type NoParams = Record<string, never>
