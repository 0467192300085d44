import { once } from 'node:events'
import { type AddressInfo, createServer } from 'node:net'
import { findProgram } from './programs.js'

/** Returns the path of a program. If that is missing, fails with an error that says how to get it. */
export function program(name: string, howToGet: string) {
  const path = findProgram(name)
  if (!path) throw new Error(`${name} is missing. ${howToGet}`)
  return path
}

/** Returns an unused port of this machine. */
export async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}
