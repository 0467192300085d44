import type { Server, Socket } from 'socket.io'
import { type Market, marketOf } from './market.ts'

/** What a namespace of the AI host does with each connection: `export const connected: Connected = (socket, market) => {...}`. */
export type Connected = (socket: Socket, market: Market) => void

const namespaces = import.meta.glob<Connected>('./sockets/*.ts', { eager: true, import: 'connected' })

/** Each file of `sockets/` serves the namespace that it is named after. */
export function listen(server: Server) {
  for (const [file, connected] of Object.entries(namespaces)) {
    const name = file.replace(/^\.\/sockets|\.ts$/g, '')
    server.of(name).on('connection', (socket) => connected(socket, marketOf(socket.handshake.headers.cookie).market))
  }
}
