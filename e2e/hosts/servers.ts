import { createServer, type IncomingMessage, request, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'

/** The picture host of `deploy/nginx.conf`. It lets no page read its pictures. */
const pictureHost = 'img.shop.example'

/** Names in the mock back end's responses, and what they are replaced with here. */
const names: [RegExp, string][] = [
  [/"\/(?=(picture|media)\/)/g, `"https://${pictureHost}/`],
  [/\bmall\.test/g, 'example.com'],
  [/\bmall-web\.test/g, 'example.org'],
]

function forward(port: number, path: string, incoming: IncomingMessage, outgoing: ServerResponse) {
  const headers = { ...incoming.headers, host: `localhost:${port}`, 'accept-encoding': '' }
  const passed = request({ port, path, method: incoming.method, headers }, async (response) => {
    let body = Buffer.concat(await response.toArray())
    if (response.headers['content-type']?.includes('json'))
      body = Buffer.from(names.reduce((text, [from, to]) => text.replace(from, to), String(body)))
    outgoing.writeHead(response.statusCode ?? 502, { ...response.headers, 'content-length': body.length }).end(body)
  })
  passed.on('error', () => outgoing.destroy())
  incoming.pipe(passed)
}

/** Serves the mock back end on that port under its hosts' names, and as the marketplaces' picture host. */
export async function serveBackEnd(port: number) {
  let other: Server | undefined
  const server = createServer((incoming, outgoing) => {
    const { url = '/', headers } = incoming
    const picture = url.match(/\/(picture|media)\/.*/)?.[0]
    if (other && !picture) return void other.emit('request', incoming, outgoing)
    forward(port, picture ?? `/host/${headers.host}${url}`, incoming, outgoing)
  })
  server.on('upgrade', (incoming, near, start) => {
    if (other) return void other.emit('upgrade', incoming, near, start)
    const { url, headers } = incoming
    const forward = request({ port, path: url, headers: { ...headers, host: `localhost:${port}` } }).end()
    forward.on('error', () => near.destroy())
    forward.on('upgrade', (response, far, first) => {
      const lines = Object.entries(response.headers).map(([name, value]) => `${name}: ${value}\r\n`)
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
  /** Has another back end respond instead of the mock one, which then only serves pictures. */
  const replace = (backEnd?: Server) => {
    other = backEnd
  }
  return { port: (server.address() as AddressInfo).port, close, replace }
}
