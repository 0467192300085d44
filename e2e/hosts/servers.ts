import { createServer, type IncomingMessage, request, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'

type Headers = Record<string, string>

/** A picture host of a marketplace, which lets nobody read. */
const market = 'img.market.test'

/** How the made-up marketplace calls itself and its pictures, and how it is called here. */
const names: [RegExp, string][] = [
  [/"\/(?=(picture|media)\/)/g, `"https://${market}/`],
  [/\bmall\.test/g, 'example.com'],
  [/\bmall-web\.test/g, 'example.org'],
]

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

/** Serves the made-up marketplace on that port as all hosts of the web. Each answers to its name. */
export async function serveBackEnd(port: number) {
  const server = createServer((asked, answer) => {
    const { url: path = '/', headers } = asked
    const { host = '' } = headers
    if (host === market) return pass(port, path, asked, answer)
    if (host === 'pictures.example.com')
      return pass(port, path.replace(`/${market}`, ''), asked, answer, { 'access-control-allow-origin': '*' })
    // One of the web pages is ordinary HTML, which can't talk to the app since its scripts don't run.
    const pagePolicy = path.startsWith('/Help/score') ? "script-src 'none'" : 'frame-ancestors https://www.example.com'
    const policy: Headers = host === 'm.example.org' ? { 'content-security-policy': pagePolicy } : {}
    pass(port, `/host/${host}${path}`, asked, answer, policy)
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
