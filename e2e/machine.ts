import { once } from 'node:events'
import { type AddressInfo, createServer } from 'node:net'
import { findProgram } from './programs.js'

export function program(name: string, howToGet: string) {
  const path = findProgram(name)
  if (!path) throw new Error(`${name} is missing. ${howToGet}`)
  return path
}

export async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}
