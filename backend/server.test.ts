import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Socket } from 'socket.io'
import { io } from 'socket.io-client'
import { expect, onTestFinished, test, vi } from 'vitest'
import { mockBackEnd } from './server.ts'

test('a change to the mock reaches the next search, without a restart', async () => {
  const http = createServer().listen(0, '127.0.0.1')
  onTestFinished(() => void http.close())
  await vi.waitUntil(() => http.listening)
  let saved = ''
  const ssrLoadModule = async () => {
    const code = saved
    return { connect: (socket: Socket) => socket.on('search', (reply) => reply(code)) }
  }
  const configure = mockBackEnd().configureServer as (server: object) => () => void
  configure({ middlewares: { use: () => {} }, httpServer: http, ssrLoadModule })()
  const { port } = http.address() as AddressInfo
  for (saved of ['first', 'second']) {
    const socket = io(`http://127.0.0.1:${port}/search`, { transports: ['websocket'], forceNew: true })
    expect(await socket.timeout(5000).emitWithAck('search')).toBe(saved)
    socket.close()
  }
})
