import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { fileURLToPath } from 'node:url'
import react from '@vitejs/plugin-react'
import { build, type Rolldown } from 'vite'

const goods = Array.from({ length: 20 }, (_, place) => ({ name: `复古胶片相机 ${place + 1}`, price: 1200 + place }))
const types: Record<string, string> = { html: 'text/html', js: 'text/javascript', css: 'text/css' }

/** Serves the least page that React can draw from one request: what the app's start is held against. */
export async function serveLeastPage() {
  const root = fileURLToPath(new URL('least', import.meta.url))
  const built = await build({ root, configFile: false, logLevel: 'error', plugins: [react()], build: { write: false } })
  const { output } = built as Rolldown.RolldownOutput
  const files = new Map(output.map((file) => [`/${file.fileName}`, file.type === 'chunk' ? file.code : file.source]))
  const server = createServer(({ url = '/' }, answer) => {
    if (url === '/list') return void answer.setHeader('content-type', 'application/json').end(JSON.stringify(goods))
    const name = url === '/' ? '/index.html' : url
    answer.setHeader('content-type', types[name.split('.').at(-1) ?? ''] ?? 'text/plain').end(files.get(name))
  })
  await new Promise<void>((resolve) => server.listen(0, resolve))
  return { address: `http://localhost:${(server.address() as AddressInfo).port}/`, close: () => server.close() }
}
