import { createHash } from 'node:crypto'
import { ApiRequest } from './ApiRequest.ts'
import { runInMarket } from './catalogue/currentMarket.ts'
import { now } from './catalogue/time.ts'
import { type Endpoints, Refusal } from './endpoint.ts'
import { type Market, memoized, type Shopper } from './market.ts'
import { asSeenBy } from './people/asSeenBy.ts'
import { ordersOf } from './people/orders/index.ts'
import { runDue } from './people/schedule.ts'
import { webPage } from './web/index.ts'

const files = import.meta.glob<Record<string, Endpoints>>('./endpoints/*/*.ts', { eager: true })
/** All operations by their paths, without the files' other exports. */
export const operations: Endpoints = Object.fromEntries(
  Object.values(files)
    .flatMap((file) => Object.values(file).flatMap((exported) => Object.entries(exported)))
    .filter(([path]) => path.startsWith('/')),
)

export interface IncomingRequest {
  host: string
  path: string
  query: URLSearchParams
  /** Missing if nothing was posted. */
  readBody?: () => Promise<FormData | object>
  session: string
}

/** Returns the session from now on. No `response` means that the connection broke. */
export async function respond(market: Market, request: IncomingRequest): Promise<{ response?: Response; session: string }> {
  const { host, path, query, session } = request
  const fault = market.takeFault(path, host)
  if (fault?.milliseconds) await new Promise((resolve) => setTimeout(resolve, fault.milliseconds))
  switch (fault?.kind) {
    case 'drop':
      return { session }
    case 'html':
      return { session, response: new Response('<!doctype html><p>系统维护中</p>', { headers: { 'content-type': 'text/html' } }) }
    case 'error':
      return { session, response: new Response(null, { status: 502 }) }
    case 'refuse':
      return { session, response: Response.json({ code: fault.code ?? 1, msg: fault.message ?? '操作失败', data: null }) }
    case 'signedOut':
      market.sessions.clear()
  }
  // The app's statistics
  if (path === '/tolvik') {
    const event = Object.fromEntries(query)
    market.noteSent(event)
    market.statistics.push(event)
    return { session, response: new Response(null, { status: 204 }) }
  }
  return runInMarket(market, () => {
    const page = webPage(host, path, Object.fromEntries(query), request.readBody !== undefined)
    return page ? { session, response: page } : runOperation(market, request)
  })
}

/** For all shoppers: if one wins an auction or gives it up, the others see that. */
export function catchUp(market: Market) {
  for (const shopper of market.shoppers.values()) ordersOf(shopper).catchUp()
  runDue(market)
}

/** The responses to requests that had a `request_id`, by that id. */
const responsesOf = memoized((_: Shopper) => new Map<string, unknown>())

/** If a shopper's id comes again, returns the first response again, even if the first request is still running. */
async function once(shopper: Shopper | undefined, id: string | undefined, run: () => unknown) {
  if (!shopper || !id) return run()
  const responses = responsesOf(shopper)
  try {
    if (!responses.has(id)) responses.set(id, run())
    return await responses.get(id)
  } catch (refusal) {
    // A refused request has done nothing, so it may succeed later.
    responses.delete(id)
    throw refusal
  }
}

async function runOperation(market: Market, { host, path, query, readBody, session }: IncomingRequest) {
  const isSigned = signatureOf(query) === query.get('sign')
  const body = isSigned ? await readBody?.() : undefined
  const form = body instanceof FormData ? [...body] : []
  const texts = form.filter((field): field is [string, string] => typeof field[1] === 'string')
  const files = form.filter((field): field is [string, File] => typeof field[1] !== 'string')
  const call = new ApiRequest(market, session, new Map(files), body instanceof FormData ? undefined : body, host)
  try {
    if (!isSigned) throw new Refusal(403, '签名错误')
    const operation = operations[path]
    if (!operation) throw new Refusal(404, `没有这个接口：${path}`)
    catchUp(market)
    const fields = { ...Object.fromEntries(query), ...Object.fromEntries(texts) }
    market.noteSent({ fields, body })
    const data = await once(call.visitor, fields.request_id, () => asSeenBy(call.visitor, () => operation(fields, call)))
    return { session: call.session, response: data instanceof Response ? data : enveloped(0, '', data ?? null) }
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return { session: call.session, response: enveloped(error.code, error.message, error.data) }
  }
}

const enveloped = (code: number, msg: string, data: unknown) =>
  Response.json({ code, msg, data }, { headers: { date: new Date(now()).toUTCString() } })

function signatureOf(query: URLSearchParams) {
  const signed = [...query].filter(([name]) => name !== 'sign').sort(([a], [b]) => (a < b ? -1 : 1))
  const text = signed.map(([name, value]) => `${name}="${value}"`).join('-')
  return createHash('md5')
    .update(text + import.meta.env.VITE_SIGNING_KEY)
    .digest('hex')
}
