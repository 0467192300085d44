import { createHash, X509Certificate } from 'node:crypto'
import { mkdtempSync, readFileSync } from 'node:fs'
import { Agent, type OutgoingHttpHeaders, request } from 'node:http'
import { createSecureServer, type Http2ServerResponse } from 'node:http2'
import { type AddressInfo, createServer, type Socket } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { Duplex } from 'node:stream'
import { gzipSync } from 'node:zlib'
import { makeCertificate } from '../e2e/machine.ts'

/** Bytes per second, and the milliseconds from a request to the first byte of its response. */
export const [downRate, upRate, roundTrip] = [200_000, 60_000, 300]

const folder = mkdtempSync(join(tmpdir(), 'connection-'))
const { cert, key } = makeCertificate(folder)
const publicKey = new X509Certificate(readFileSync(cert)).publicKey.export({ type: 'spki', format: 'der' })
/** Makes the browser trust the certificate. From a host that it doesn't trust, it caches no files. */
export const trustFlag = `--ignore-certificate-errors-spki-list=${createHash('sha256').update(publicKey).digest('base64')}`

/** One direction of the connection. Bytes wait for all that were sent before them, even by another host. */
class Pipe {
  private freeAt = 0

  constructor(private readonly rate: number) {}

  /** Milliseconds until everything that was sent has left. */
  get backlog() {
    return Math.max(0, this.freeAt - performance.now())
  }

  /** Returns the milliseconds until the bytes arrive. */
  send(bytes: number) {
    this.freeAt = Math.max(this.freeAt, performance.now()) + (1000 * bytes) / this.rate
    return this.backlog + roundTrip / 2
  }
}

/** Runs actions after their delays, in the order in which they were given: timers that end at nearly the same time may swap. */
function inOrder() {
  let last = Promise.resolve()
  return (delay: number, act: () => void) => {
    const due = new Promise((resolve) => setTimeout(resolve, delay))
    last = Promise.all([last, due]).then(act)
  }
}

interface Sending {
  url: string
  body: Buffer
  urgency: number
  sent: number
  begin: () => void
  response: Http2ServerResponse
}

/**
 * Serves a built app as over a phone's connection: HTTP/2 and gzip, with one slow pipe for all hosts. `port` is that of the app's
 * preview.
 */
export async function servePhone(port: number) {
  const [down, up] = [new Pipe(downRate), new Pipe(upRate)]
  /** When the last byte of each response was sent. */
  const responses: { url: string; at: number; bytes: number }[] = []
  /** The waiting responses, by host. Online, the app, the back end and pictures have hosts of their own. */
  const waiting: Record<string, Sending[]> = { app: [], api: [], pictures: [] }
  const hostOf = (url: string) => (/^\/(picture|media)\//.test(url) ? 'pictures' : url.startsWith('/host/') ? 'api' : 'app')

  /** Hosts take turns. Each sends its most urgent response first, one piece at a time. */
  let isSending = false
  async function send() {
    if (isSending) return
    isSending = true
    while (Object.values(waiting).some(({ length }) => length))
      for (const queue of Object.values(waiting)) {
        const next = queue.toSorted((a, b) => a.urgency - b.urgency)[0]
        if (!next) continue
        if (!next.sent) next.begin()
        const piece = next.body.subarray(next.sent, next.sent + 4096)
        next.sent += 4096
        const isLast = next.sent >= next.body.length
        if (!next.response.destroyed) isLast ? next.response.end(piece) : next.response.write(piece)
        if (isLast || next.response.destroyed) {
          queue.splice(queue.indexOf(next), 1)
          responses.push({
            url: next.url,
            at: performance.timeOrigin + performance.now() + down.backlog + roundTrip / 2,
            bytes: next.body.length,
          })
        }
        // A host's own buffer holds about as much as is in transit.
        await new Promise((resolve) => setImmediate(resolve)) // The piece reaches the pipe only then.
        while (down.backlog > roundTrip) await new Promise((resolve) => setTimeout(resolve, down.backlog - roundTrip))
      }
    isSending = false
  }

  const agent = new Agent({ keepAlive: true })
  const host = createSecureServer({ key: readFileSync(key), cert: readFileSync(cert) }, (asked, response) => {
    const { url } = asked
    const own = Object.entries(asked.headers).filter(([name]) => !name.startsWith(':'))
    const headers = { ...Object.fromEntries(own), host: `localhost:${port}`, 'accept-encoding': 'identity' }
    const passed = request({ agent, port, path: url, method: asked.method, headers }, async (fromServer) => {
      const body = Buffer.concat(await fromServer.toArray())
      const { connection, 'keep-alive': _, 'transfer-encoding': __, 'content-length': ___, ...fields } = fromServer.headers
      const isText = /javascript|css|html|json|svg|wasm/.test(fields['content-type'] ?? '') && body.length > 20
      const packed: OutgoingHttpHeaders = isText ? { ...fields, 'content-encoding': 'gzip' } : fields
      waiting[hostOf(url)]?.push({
        url,
        body: isText ? gzipSync(body) : body,
        urgency: Number(/u=(\d)/.exec(String(asked.headers.priority))?.[1] ?? 3),
        sent: 0,
        begin: () =>
          !response.destroyed && !response.stream?.destroyed && response.writeHead(fromServer.statusCode ?? 500, packed),
        response,
      })
      void send()
    })
    passed.on('error', () => response.destroy())
    asked.pipe(passed)
  })
  host.on('sessionError', () => {})

  const connect = (browser: Socket) => {
    const [toBrowser, toHost] = [inOrder(), inOrder()]
    // Connecting takes a round trip, too.
    const connectedAt = performance.now() + roundTrip
    const end = new Duplex({
      read() {},
      write(bytes, _, done) {
        toBrowser(down.send(bytes.length), () => !browser.destroyed && browser.write(bytes))
        done()
      },
      final: (done) => toBrowser(down.send(0), () => browser.end(done)),
      destroy(error, done) {
        toBrowser(down.send(0), () => browser.destroy())
        done(error)
      },
    })
    browser.on('data', (bytes) => {
      const delay = Math.max(connectedAt + roundTrip / 2 - performance.now(), up.send(bytes.length))
      toHost(delay, () => !end.destroyed && end.push(bytes))
    })
    browser.on('close', () => end.destroy())
    for (const side of [browser, end]) side.on('error', () => {})
    host.emit('connection', end)
  }
  const door = createServer({ noDelay: true }, connect)
  await new Promise<void>((resolve) => door.listen(0, resolve))
  return {
    url: `https://localhost:${(door.address() as AddressInfo).port}`,
    responses,
    close: () => {
      door.close()
      agent.destroy()
    },
  }
}
