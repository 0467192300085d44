import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { setClock, stopwatch } from '~/device/clock'
import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'
import { writeUserLog } from '~/device/userLog'
import { buildApiHostUrl, currentApiEnvironment } from './hosts'
import { viaGateway } from './http'
import { parseResponse } from './parseResponse'
import { jsonToObject, jsonToString, type Reader } from './read'
import { readNamingUnsent } from './unsent'

/** The back end has refused a request, and says why by its code. */
export class ApiError extends UserFacingError {
  constructor(
    message: string,
    readonly code: number,
    readonly data?: unknown,
  ) {
    super(message)
  }
}

/** No answer came that can be read, though the back end may have done what it was asked. */
export class LostResponse extends ApiError {
  constructor(message = '网络请求失败', data?: unknown) {
    super(message, -1, data)
  }
}
/** The back end can't be reached: nothing answered, or something else did in its place, such as the error page of a gateway. */
export class UnreachableError extends LostResponse {}
/** Nothing answered at all. Another host of the back end may still be reachable. */
export class NoResponseError extends UnreachableError {}

/** Refuses a request for which a user must be signed in. */
export const notSignedIn = 401

/** Whether the back end may have done what it was asked, although that failed. Look before you send again. */
export const mayHaveArrived = (error: unknown) => error instanceof LostResponse

/**
 * Whether the back end itself has refused a request. What the request was about may have changed, such as an order that the user has
 * sent home from another window.
 */
export const isRefused = (error: unknown) =>
  error instanceof ApiError && !(error instanceof LostResponse) && error.code !== notSignedIn

const unreadable = '网络请求失败：格式错误。'

/** What the user reads where the back end refuses without a word. */
export const refusedInSilence = '操作没有成功，请稍后再试'

/** The words for a reply that has none of its own. Its code goes to the log. */
export function wordless(path: string, code: number) {
  writeUserLog(`${path}: refused without words, code ${code}`)
  return code === -1 ? '网络请求失败' : refusedInSilence
}

export type Params = Record<string, unknown>

/** Leaves out what is undefined, which would arrive as an empty text. */
export const omitUndefined = <Asked extends Params>(asked: Asked) =>
  Object.fromEntries(Object.entries(asked).filter(([, value]) => value !== undefined)) as Asked

/** What the stores tell the code that sends requests: who is signed in, and what to do when a session ends or a host can't be reached. */
export const requestSettings = {
  commonParams: (): Params => ({}),
  /** The id of the signed-in user; '' when nobody is signed in. */
  user: () => '',
  /** Called when a request goes out. Returns what to do if the back end replies that this request's session has ended. */
  sessionEnder: () => () => {},
  /** Called when the API's host couldn't be reached. */
  onAway: () => {},
  /** Called when the API has done what a request asked for. */
  onDone: () => {},
  /** A time that the developer page sends along, to see the shop at another hour. */
  debugServerTime: undefined as Date | undefined,
}

const textsOf = (params: Params) =>
  Object.entries(params)
    .filter(([key]) => key !== '')
    .map(([key, value]) => [key, jsonToString(value)] as const)

export function signRequestParams(params: Params): Record<string, string> {
  const entries = textsOf(params).sort(([a], [b]) => (a < b ? -1 : 1))
  const text = entries.map(([key, value]) => `${key}="${value}"`).join('-') + buildSettings.signingKey
  return { ...Object.fromEntries(entries), sign: bytesToHex(md5(utf8ToBytes(text))) }
}

export interface RequestOptions {
  method?: 'GET' | 'POST'
  params?: Params
  /** The finished body of the request. Without it, the body is a form made from `params`. */
  data?: FormData | object
  hostPrefix?: 'activity'
  /** The address of another host than the API's. A refusal from there comes back as an answer, not as an error. */
  baseUrl?: string
  /** Parameters that are added to the common ones and signed with them, such as `pay_src`. */
  extraCommonParams?: Params
  allowNonMapReply?: boolean
  /** Whether to answer the bytes of the body, for a file. */
  asBytes?: boolean
}

/** For operations that the host of games and other activities answers. */
export const onActivityHost = { hostPrefix: 'activity' } as const

/**
 * Sends a request once, and returns the whole reply. Every failure is a `UserFacingError`. A request that changes something also fails if another
 * user has signed in before the answer came, so that what one user has begun, such as sending photos, doesn't go on for the other.
 */
export async function sendApiRequest(path: string, options: RequestOptions = {}): Promise<Record<string, unknown>> {
  const isForApi = !options.baseUrl && !options.hostPrefix
  const asker = requestSettings.user()
  const refuseOthers = () => {
    const user = requestSettings.user()
    if (options.method === 'POST' && asker && user && user !== asker)
      throw new ApiError('账号已切换，刚才的操作可能没有完成', notSignedIn)
  }
  try {
    const reply = await (takeEarlyResponse(path, options) ?? converse(path, options))
    if (isForApi) requestSettings.onDone()
    refuseOthers()
    return reply
  } catch (error) {
    refuseOthers()
    if (error instanceof UnreachableError && isForApi) requestSettings.onAway()
    throw error
  }
}

/** Responses to requests that were sent ahead, by user, path and parameters. */
const earlyResponses = new Map<string, ReturnType<typeof converse>>()
const requestKey = (path: string, params?: Params) => JSON.stringify([requestSettings.user(), path, params])

/**
 * Sends a GET before the code that needs its response has loaded. If the same operation is called within 20 seconds, it takes that
 * response, once.
 */
export function requestAhead(path: string, params: Params, extraCommonParams?: Params) {
  const key = requestKey(path, params)
  if (earlyResponses.has(key)) return
  const response = converse(path, { params, extraCommonParams })
  response.catch(() => {})
  earlyResponses.set(key, response)
  setTimeout(() => earlyResponses.delete(key), 20_000)
}

function takeEarlyResponse(path: string, { method = 'GET', params }: RequestOptions) {
  if (method !== 'GET' || !earlyResponses.size) return undefined
  const key = requestKey(path, params)
  const response = earlyResponses.get(key)
  earlyResponses.delete(key)
  return response
}

/** The address of a request, with its signature. It carries the parameters of a GET; those of a POST travel in the body. */
function signedAddress(path: string, { method = 'GET', params, baseUrl, hostPrefix, extraCommonParams }: RequestOptions) {
  const common = { ...requestSettings.commonParams(), ...extraCommonParams, method: path }
  const query = new URLSearchParams(signRequestParams(method === 'GET' ? { ...params, ...common } : common))
  return `${baseUrl || buildApiHostUrl(currentApiEnvironment(), hostPrefix)}${path}?${query}`
}

/** Sends a request, and returns its reply. Fails where the reply is none, or says that the back end refuses. */
async function converse(path: string, options: RequestOptions): Promise<Record<string, unknown>> {
  const endSession = requestSettings.sessionEnder()
  const address = signedAddress(path, options)
  const requestTime = stopwatch()
  const { status, body, answeredAt } = await exchange(address, options)
  if (!status) throw new UnreachableError('网络请求失败[statusCode: null]。')
  if (status >= 500) throw new UnreachableError(`网络请求失败[statusCode: ${status}]。`)
  if (status < 200 || status > 299) throw new UserFacingError(`网络请求失败[statusCode: ${status}]。`)

  const reply = body instanceof Blob ? undefined : jsonToObject(body)
  if (!reply) {
    if (options.allowNonMapReply || options.baseUrl) return { data: body }
    writeUserLog(`${path}: ${unreadable}`)
    throw new UnreachableError(unreadable, body)
  }
  if (answeredAt && !options.baseUrl) setClock(answeredAt, requestTime())
  const code = /^[+-]?\d+$/.test(jsonToString(reply.code)) ? Number(reply.code) : -1
  if (code === notSignedIn) endSession()
  if (code === 0 || options.baseUrl) return reply
  const message = jsonToString(reply.msg) || wordless(path, code)
  throw code === -1 ? new LostResponse(message, jsonToObject(reply.data)) : new ApiError(message, code, jsonToObject(reply.data))
}

async function exchange(url: string, { method = 'GET', data, params = {}, asBytes }: RequestOptions) {
  const isReadyJson = data && !(data instanceof FormData)
  const time = requestSettings.debugServerTime
  try {
    const reply = await fetch(viaGateway(url), {
      method,
      body: method === 'GET' ? undefined : isReadyJson ? JSON.stringify(data) : ((data as FormData) ?? formOf(params)),
      headers: {
        ...(isReadyJson && { 'content-type': 'application/json' }),
        ...(time && { 'Vantorel-TM': String(Math.floor(time.getTime() / 1000)) }),
      },
      credentials: 'include',
      // Follows no redirect: requests name the user, and must not reach another host.
      redirect: 'manual',
      // A photo may take long to upload on a slow line.
      signal: AbortSignal.timeout(data instanceof FormData ? 120_000 : 20_000),
    })
    // A refusal comes as JSON, even where the request asks for a file.
    const hasBytes = asBytes && reply.ok && !reply.headers.get('content-type')?.includes('json')
    const body = hasBytes ? await reply.blob() : orText(await reply.text())
    return { status: reply.status, body, answeredAt: Date.parse(reply.headers.get('date') ?? '') }
  } catch (error) {
    // When the browser leaves the app for another page, it breaks off all requests. That is no failure to report: no timer runs any more,
    // so this function never gets past the next line.
    await new Promise((resolve) => setTimeout(resolve))
    writeUserLog(`网络异常: ${url.replace(/\?.*/s, '')}`, error)
    throw new NoResponseError()
  }
}

function orText(text: string) {
  try {
    return parseResponse(text)
  } catch {
    return text
  }
}

function formOf(params: Params) {
  const form = new FormData()
  for (const [name, value] of textsOf(params)) form.append(name, value)
  return form
}

type Options = Omit<RequestOptions, 'method' | 'params' | 'baseUrl'> & { baseUrl?: () => string }

const operation =
  (method: 'GET' | 'POST') =>
  <Asked extends Params, T>(path: string, read: Reader<T>, options: Options = {}) =>
  async (params: Asked, extraCommonParams?: Params): Promise<T> => {
    const reply = await sendApiRequest(path, {
      ...options,
      baseUrl: options.baseUrl?.(),
      method,
      params,
      extraCommonParams,
    })
    try {
      return buildSettings.isDebugBuild ? readNamingUnsent(path, () => read(reply.data)) : read(reply.data)
    } catch (error) {
      writeUserLog(`${path} answers what cannot be read`, error)
      throw new LostResponse(unreadable, reply.data)
    }
  }

/** One operation of the back end: its path, and the reader of what it answers. */
export const get = operation('GET')
/**
 * Like `get`, but the fields travel in a form, outside the signature. For operations whose changes show on no other page. For all others
 * take `post` or its neighbours in `changes.ts`, which tell other pages of the change.
 */
export const postQuietly = operation('POST')

/** For a page that is useless without an answer. Fails with these words where `ask` answers nothing. */
export const orFail =
  <Asked, T>(words: string, ask: (asked: Asked) => Promise<T | undefined>) =>
  async (asked: Asked): Promise<T> => {
    const answer = await ask(asked)
    if (answer === undefined) throw new UserFacingError(words)
    return answer
  }

/** For operations of which only the success counts. */
export const noContent: Reader<void> = () => {}
export type NoParams = Record<string, never>
