import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { fileURLToPath } from 'node:url'
import { gzipSync } from 'node:zlib'
import react from '@vitejs/plugin-react'
import { build, type Rolldown } from 'vite'

const goods = Array.from({ length: 20 }, (_, place) => ({ name: `复古胶片相机 ${place + 1}`, price: 1200 + place }))
const types: Record<string, string> = { html: 'text/html', js: 'text/javascript', css: 'text/css', json: 'application/json' }

/**
 * Serves the smallest page that React can render from one request, packed as by a real host. The app's start is compared with it.
 */
export async function serveBaselinePage() {
  const root = fileURLToPath(new URL('baseline', import.meta.url))
  const built = await build({ root, configFile: false, logLevel: 'error', plugins: [react()], build: { write: false } })
  const { output } = built as Rolldown.RolldownOutput
  const files = new Map(output.map((file) => [`/${file.fileName}`, gzipSync(file.type === 'chunk' ? file.code : file.source)]))
  files.set('/list.json', gzipSync(JSON.stringify(goods)))
  const server = createServer(({ url = '/' }, response) => {
    const name = url === '/' ? '/index.html' : url
    if (name.startsWith('/assets/')) response.setHeader('cache-control', 'max-age=31536000, immutable')
    response.setHeader('content-type', types[name.split('.').at(-1) ?? ''] ?? 'text/plain').setHeader('content-encoding', 'gzip')
    response.end(files.get(name))
  })
  await new Promise<void>((resolve) => server.listen(0, resolve))
  return { url: `http://localhost:${(server.address() as AddressInfo).port}/`, close: () => server.close() }
}
