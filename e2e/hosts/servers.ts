import { existsSync, readFileSync } from 'node:fs'
import { type IncomingMessage, request, type ServerResponse } from 'node:http'
import { createServer } from 'node:https'
import type { AddressInfo } from 'node:net'
import { extname } from 'node:path'

type Headers = Record<string, string>

/** A picture host of a marketplace, which lets nobody read. */
const market = 'img.market.test'

/** How the made-up marketplace calls itself and its pictures, and how it is called here. */
const names: [RegExp, string][] = [
  [/"\/(?=(picture|media)\/)/g, `"https://${market}/`],
  [/\bmall\.test/g, 'example.com'],
  [/\bmall-web\.test/g, 'example.org'],
]

/** The headers that DEPLOY.md asks a web server to send, from the block that begins with these words. */
function headersFrom(start: string): Headers {
  const block = readFileSync('DEPLOY.md', 'utf8').split(start)[1]?.split(/^ *}/m)[0] ?? ''
  const lines = block.matchAll(/add_header (\S+) "?([^";]*?)"?(?: always)?;/g)
  return Object.fromEntries([...lines].map(([, name, value]) => [name, value]))
}

const types: Headers = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.wasm': 'application/wasm',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
}

/** Sends one of the app's plain files. */
function sendFile(folder: string, { url = '/' }: IncomingMessage, answer: ServerResponse) {
  const path = url.replace(/\?.*/, '').replace(/\/$/, '/index.html')
  const file = folder + path
  if (!existsSync(file)) return answer.writeHead(404).end()
  const headers = headersFrom(path.startsWith('/assets/') ? 'location /assets/ {' : 'location / {')
  const send = () => answer.writeHead(200, { 'content-type': types[extname(file)] ?? '', ...headers }).end(readFileSync(file))
  // The page comes later than the other files, as from a host that is further away.
  setTimeout(send, path === '/index.html' ? 150 : 0)
}

/** Has the made-up marketplace on that port answer in the name of another host, with these headers. */
function pass(port: number, path: string, asked: IncomingMessage, answer: ServerResponse, headers: Headers = {}) {
  const own = { ...asked.headers, host: `localhost:${port}`, 'accept-encoding': '' }
  const forward = request({ port, path, method: asked.method, headers: own }, async (reply) => {
    const cookies = reply.headers['set-cookie']?.map((cookie) => `${cookie}; Domain=example.com; Secure`)
    const all = { ...reply.headers, ...headers, ...(cookies && { 'set-cookie': cookies }) }
    let body = Buffer.concat(await reply.toArray())
    if (reply.headers['content-type']?.includes('json'))
      body = Buffer.from(names.reduce((text, [theirs, ours]) => text.replace(theirs, ours), String(body)))
    answer.writeHead(reply.statusCode ?? 502, { ...all, 'content-length': body.length }).end(body)
  })
  forward.on('error', () => answer.destroy())
  asked.pipe(forward)
}

/**
 * Serves the app from a folder as plain files, and the made-up marketplace on that port as hosts of its own beside it. All of them
 * answer at one port of this machine, each to its name.
 */
export async function serveHosts(port: number, appFolder: () => string) {
  const certificate = readFileSync('e2e/hosts/certificate.pem')
  const server = createServer({ key: certificate, cert: certificate }, (asked, answer) => {
    const { url: path = '/', headers } = asked
    const { host = '', origin = '' } = headers
    const own = `/host/${host}${path}`
    if (host.startsWith('www.')) return sendFile(appFolder(), asked, answer)
    if (host === market) return pass(port, path, asked, answer)
    if (host === 'pictures.example.com')
      return pass(port, path.replace(`/${market}`, ''), asked, answer, { 'access-control-allow-origin': '*' })
    if (host === 'stat.example.com') return pass(port, own, asked, answer)
    // One of the web pages is ordinary HTML, which can't talk to the app since its scripts don't run.
    const pagePolicy = path.startsWith('/Help/score') ? "script-src 'none'" : 'frame-ancestors https://www.example.com'
    if (host === 'm.example.org') return pass(port, own, asked, answer, { 'content-security-policy': pagePolicy })
    const leave = headersFrom('server_name mapi.example.com')
    if (origin === 'https://www.elsewhere.test') leave['Access-Control-Allow-Origin'] = origin
    if (asked.method === 'OPTIONS') return answer.writeHead(204, leave).end()
    pass(port, own, asked, answer, leave)
  })
  server.on('upgrade', ({ url, headers }, near) => {
    const forward = request({ port, path: url, headers: { ...headers, host: `localhost:${port}` } }).end()
    forward.on('error', () => near.destroy())
    forward.on('upgrade', (reply, far, first) => {
      const lines = Object.entries(reply.headers).map(([name, value]) => `${name}: ${value}\r\n`)
      near.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('')}\r\n`)
      near.write(first)
      far.on('error', () => near.destroy()).pipe(near)
      near.on('error', () => far.destroy()).pipe(far)
    })
  })
  await new Promise<void>((resolve) => void server.listen(0, '127.0.0.1', resolve))
  const close = () => {
    server.closeAllConnections()
    server.close()
  }
  return { port: (server.address() as AddressInfo).port, close }
}
