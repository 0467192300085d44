import { execFileSync } from 'node:child_process'
import { once } from 'node:events'
import { type AddressInfo, createServer } from 'node:net'
import { join } from 'node:path'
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

/** Writes a certificate that no browser trusts by itself, and its key. Returns their paths. */
export function makeCertificate(folder: string) {
  const [cert, key] = [join(folder, 'cert.pem'), join(folder, 'key.pem')]
  const options = 'req -x509 -newkey rsa:2048 -nodes -days 2 -subj /CN=localhost'.split(' ')
  execFileSync('openssl', [...options, '-out', cert, '-keyout', key], { stdio: 'ignore' })
  return { cert, key }
}
