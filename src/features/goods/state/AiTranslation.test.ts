import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server } from 'socket.io'
import type { Socket } from 'socket.io-client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { aiSettings } from '~/api/client/sockets'
import { waitUntil } from '~backend/testing'
import { AiTranslation } from './AiTranslation'

const { connect } = aiSettings
let host: Server
let port: number
let connection: Promise<Socket>

beforeEach(async () => {
  const place = createServer().listen(0)
  await once(place, 'listening')
  port = (place.address() as AddressInfo).port
  place.close()
  host = new Server()
  aiSettings.connect = () => {
    connection = connect(`http://localhost:${port}/ai`, '')
    return connection
  }
})
afterEach(() => {
  vi.useRealTimers()
  return host.close()
})

test('a translation starts as soon as an unreachable host is back', async () => {
  const translation = new AiTranslation('m1', 8)
  const socket = await connection
  await new Promise((resolve) => socket.once('connect_error', resolve))
  host.of('/ai').on('connection', (line) =>
    line.on('translate', () => {
      for (const kind of ['base_info', 'detail']) for (const piece of ['全新', 'EOF']) line.emit(kind, piece)
    }),
  )
  host.listen(port)
  await waitUntil(() => translation.status !== 'translating')
  expect(translation.detail).toBe('全新')
})

test('a translation fails when the host rejects the connection', async () => {
  host.of('/ai').use((_, next) => next(new Error('no')))
  host.listen(port)
  const translation = new AiTranslation('m1', 8)
  await waitUntil(() => translation.status === 'failed')
})

test('a translation fails if the host stays unreachable, as in a network that blocks web sockets', async () => {
  host.listen(port)
  // Nothing listens there.
  port = 1
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const translation = new AiTranslation('m1', 8)
  await connection
  await vi.advanceTimersByTimeAsync(15_000)
  expect(translation.status).toBe('failed')
})
