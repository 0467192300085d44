import type { Server, Socket } from 'socket.io'
import { type Market, marketOf } from './market.ts'

/** What a namespace of the AI host does with each message of a connection: `(socket, market) => ({ message(text) {...} })`. */
export type Connected = (socket: Socket, market: Market) => Record<string, (text: string) => unknown>

const namespaces = import.meta.glob<Connected>('./sockets/*.ts', { eager: true, import: 'connected' })

/** Each file of `sockets/` serves the namespace that it is named after. */
export function listen(server: Server) {
  for (const [file, connected] of Object.entries(namespaces)) {
    const name = file.replace(/^\.\/sockets|\.ts$/g, '')
    server.of(name).on('connection', (socket) => {
      const answers = connected(socket, marketOf(socket.handshake.headers.cookie).market)
      for (const [message, answer] of Object.entries(answers)) socket.on(message, (text) => attempt(socket, () => answer(text)))
    })
  }
}

/** What fails ends its own connection, and not the server. */
async function attempt(socket: Socket, answer: () => unknown) {
  try {
    await answer()
  } catch (error) {
    console.error(error)
    socket.disconnect()
  }
}
