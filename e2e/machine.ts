import { once } from 'node:events'
import { existsSync } from 'node:fs'
import { type AddressInfo, createServer } from 'node:net'
import { delimiter, join } from 'node:path'

/** Finds a program, or says how it comes to this machine. */
export function program(name: string, howToGet: string) {
  const paths = [
    process.env[name.toUpperCase().replace(/\W/g, '_')],
    ...(process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name)),
  ]
  const path = paths.find((path) => path && existsSync(path))
  if (!path) throw new Error(`${name} is missing. ${howToGet}`)
  return path
}

/** A port of this machine that nobody uses. */
export async function freePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const { port } = server.address() as AddressInfo
  server.close()
  return port
}
