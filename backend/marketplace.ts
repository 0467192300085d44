import { existsSync, readFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { Readable } from 'node:stream'
import { gzipSync } from 'node:zlib'
import { minute } from './catalogue/time.ts'
import { cookieName, cookiesOf, type Fault, type Market, marketOf } from './market.ts'
import { drawPicture } from './pictures/index.ts'
import { respond } from './respond.ts'

/** What a test can ask of its browser's market. */
interface MarketOptions {
  /** A phone number. */
  signIn?: string
  faults?: Fault[]
  config?: Record<string, unknown>
  ahead?: number
}

class HttpError extends Error {
  constructor(readonly status: number) {
    super(`HTTP ${status}`)
  }
}

/**
 * Responds to requests to the service's hosts. All others are for the app's files, and go on to the server. Unexpected errors are
 * logged, and the response has no stack trace.
 */
export async function serve(req: IncomingMessage, res: ServerResponse, next: () => void) {
  try {
    await handle(req, res, next)
  } catch (error) {
    if (!(error instanceof HttpError)) console.error(error)
    res.writeHead(error instanceof HttpError ? error.status : 500).end()
  }
}

async function handle(req: IncomingMessage, res: ServerResponse, next: () => void) {
  const { pathname, searchParams } = new URL(req.url ?? '/', 'http://localhost')
  const picture = pathname.match(/^\/picture\/([\w-]+)\.\w+$/)?.[1]
  if (picture) return sendPicture(res, picture, Number(searchParams.get('w')) || undefined)
  const media = pathname.match(/^\/media\/([\w-]+\.\w+)$/)?.[1]
  if (media) return sendMedia(req, res, media)

  const { market, browser, session } = marketOf(cookiesOf(req))
  const upload = market.uploads.get(pathname)
  if (upload) return send(res, upload.type, upload.bytes)
  addCookie(req, res, 'market', browser)
  if (pathname === '/_market' && req.method === 'GET') return passTime(res, market, Number(searchParams.get('minutes')))
  if (pathname === '/_market') return prepareMarket(req, res, market)

  const [, host, path] = pathname.match(/^\/host\/([\w.-]+)(\/.*)$/) ?? []
  if (!host || !path) return next()
  const readBody = req.method === 'POST' ? () => bodyOf(req) : undefined
  const result = await respond(market, { host, path, query: searchParams, readBody, session })
  if (!result.response) return void req.socket.destroy()
  // A late response must not undo a session that began after its request.
  if (result.session !== session) addCookie(req, res, 'session', result.session)
  await sendResponse(req, res, result.response)
}

/** An empty value deletes the cookie. */
function addCookie(req: IncomingMessage, res: ServerResponse, name: string, value: string) {
  const maxAge = value ? 31_536_000 : 0
  res.appendHeader('set-cookie', `${cookieName(name, req)}=${value}; Path=/; HttpOnly; Max-Age=${maxAge}`)
}

function passTime(res: ServerResponse, market: Market, minutes: number) {
  if (!(minutes >= 0 && minutes < 1_000_000)) throw new HttpError(400)
  market.ahead += minutes * minute
  res.writeHead(303, { location: '/' }).end()
}

async function prepareMarket(req: IncomingMessage, res: ServerResponse, market: Market) {
  const { signIn, faults, config, ahead } = (await bodyOf(req)) as MarketOptions
  if (signIn) {
    const { session, shopper } = market.signIn(signIn)
    addCookie(req, res, 'session', session)
    return send(res, 'application/json', JSON.stringify({ uid: shopper.uid }))
  }
  market.faults = faults ?? []
  if (ahead !== undefined) market.ahead = ahead
  if (config) market.config = config
  send(res, 'application/json', JSON.stringify({ statistics: market.statistics }))
}

async function sendResponse(req: IncomingMessage, res: ServerResponse, response: Response) {
  const body = new Uint8Array(await response.arrayBuffer())
  const isPacked = req.headers['accept-encoding']?.includes('gzip') && body.length > 1024
  if (isPacked) res.setHeader('content-encoding', 'gzip')
  res.writeHead(response.status, Object.fromEntries(response.headers)).end(isPacked ? gzipSync(body) : body)
}

function send(res: ServerResponse, type: string, body: string | Uint8Array, headers: Record<string, string> = {}) {
  res.writeHead(200, { 'content-type': type, ...headers }).end(body)
}

async function sendPicture(res: ServerResponse, name: string, width?: number) {
  const picture = await drawPicture(name, width)
  if (!picture) return void res.writeHead(404).end()
  send(res, picture.type, picture.body, { 'cache-control': 'max-age=86400' })
}

/** In bytes. The app sends photos of up to 5 MB. */
const maxBodySize = 6 * 1024 * 1024

async function bodyOf(req: IncomingMessage): Promise<FormData | object> {
  // A body of unknown length is refused, too. Browsers always name the length.
  if (!(Number(req.headers['content-length']) <= maxBodySize)) throw new HttpError(413)
  const type = req.headers['content-type'] ?? ''
  try {
    // Throws, too, if the client has gone meanwhile.
    const request = new Response(Readable.toWeb(req) as ReadableStream, { headers: { 'content-type': type } })
    return await (type.startsWith('application/json') ? request.json() : request.formData())
  } catch {
    throw new HttpError(400)
  }
}

/** Supports requests for a part of the file, without which some players play nothing. */
function sendMedia(req: IncomingMessage, res: ServerResponse, name: string) {
  if (!existsSync(`backend/media/${name}`)) return void res.writeHead(404).end()
  const bytes = readFileSync(`backend/media/${name}`)
  const type = name.endsWith('.mp4') ? 'video/mp4' : 'image/webp'
  const [, from, to] = req.headers.range?.match(/bytes=(\d+)-(\d*)/) ?? []
  if (from === undefined) return send(res, type, bytes, { 'accept-ranges': 'bytes' })
  const start = Number(from)
  const end = to ? Number(to) : bytes.length - 1
  res.writeHead(206, { 'content-type': type, 'content-range': `bytes ${start}-${end}/${bytes.length}`, 'accept-ranges': 'bytes' })
  res.end(bytes.subarray(start, end + 1))
}
