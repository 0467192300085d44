import type { Socket } from 'socket.io'
import { runInMarket } from './catalogue/currentMarket.ts'
import { cookiesOf, type Market, marketOf, type Shopper } from './market.ts'
import { asSeenBy } from './people/asSeenBy.ts'

export interface Connection {
  send(event: string, text: string): void
  disconnect(): void
  market: Market
  visitor?: Shopper
}

/**
 * Each file in `sockets/` exports this function for its namespace. It returns a handler for each event:
 * `(connection) => ({ message(text) {...} })`.
 */
export type CreateHandlers = (connection: Connection) => Record<string, (text: string) => unknown>

const namespaces = import.meta.glob<CreateHandlers>('./sockets/*.ts', { eager: true, import: 'connected' })

export function connect(socket: Socket) {
  const { market, session } = marketOf(cookiesOf(socket.request))
  const connection = {
    send: (event: string, text: string) => void socket.emit(event, text),
    disconnect: () => void socket.disconnect(),
    market,
    visitor: market.sessions.get(session),
  }
  socket.onAny(handlerFor(socket.nsp.name, connection))
}

export function handlerFor(namespace: string, connection: Connection) {
  const handlers = namespaces[`./sockets${namespace}.ts`]?.(connection) ?? {}
  return async (event: string, text: string) => {
    try {
      if (await applyFault(`${namespace}/${event}`, connection)) return
      await runInMarket(connection.market, () => asSeenBy(connection.visitor, () => handlers[event]?.(text)))
    } catch (error) {
      console.error(error)
      connection.disconnect()
    }
  }
}

/** Lets a message fail if a test wants that, as for requests. Its `path` is the namespace and the event, as in `/request/more`. */
async function applyFault(path: string, { market, send, disconnect }: Connection) {
  const fault = market.takeFault(path, 'socket')
  if (fault?.milliseconds) await new Promise((resolve) => setTimeout(resolve, fault.milliseconds))
  if (fault?.kind === 'error') disconnect()
  if (fault?.kind === 'refuse') send('result', JSON.stringify({ code: fault.code ?? -1, msg: fault.message ?? '操作失败' }))
  return fault && fault.kind !== 'slow'
}
