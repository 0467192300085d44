import type { Socket } from 'socket.io-client'
import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'
import { writeUserLog } from '~/device/userLog'
import { buildAiSearchHostUrl } from './hosts'
import { parseResponse } from './parseResponse'
import { ApiError, LostResponse, type Params, requestSettings } from './request'

type AiNamespace = '/search' | '/censor' | '/ai'

/** The names that the log has for the kinds of questions to the AI host. */
const logNames: Record<AiNamespace, string> = { '/search': '[Search]', '/censor': '[Goods]', '/ai': '[Translate]' }

/** What the stores tell the connections to the AI host. */
export const aiSettings = {
  /** The app's name in searches by words, where the back end has configured one. */
  userAgent: '',
  connect: async (address: string): Promise<Socket> => {
    const { io } = await import('socket.io-client')
    return io(address, { transports: ['websocket'], timeout: 10_000, forceNew: true })
  },
}

/**
 * Opens a connection to the AI host. The caller closes it. Where connecting fails, the socket tries again and keeps all messages until it
 * succeeds. `lose` is called when the connection breaks or when the host refuses it.
 */
export async function openAiSocket(namespace: AiNamespace, lose: (reason: unknown) => void = () => {}) {
  const socket = await aiSettings.connect((buildSettings.gateway ? '' : buildAiSearchHostUrl()) + namespace)
  socket.on('disconnect', lose)
  socket.on('connect_error', (error) => socket.active || lose(error))
  return socket
}

/**
 * Describes who asks the AI host a question. The session's cookie is left out, since the browser sends it by itself, and
 * only to the service's own hosts.
 */
export const aboutAsker = (more: Params = {}) => ({
  get: { ...more, ...requestSettings.commonParams() },
  'user-agent': globalThis.navigator?.userAgent,
})

/** Describes who asks the AI host for a search by words. */
export function aboutSearcher(more?: Params) {
  const asker = aboutAsker(more)
  return { ...asker, 'user-agent': aiSettings.userAgent || asker['user-agent'] }
}

const nameLetters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-'

/** Names a connection to the host, which expects 21 letters. */
export const connectionName = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(21)), (byte) => nameLetters[byte % nameLetters.length]).join('')

/** The question was withdrawn: another one took its place, or its page is closed. */
export class WithdrawnError extends UserFacingError {
  constructor() {
    super('已取消')
  }
}

const lines = new Set<AiSocket>()

/** Closes all connections to the AI host. The next question opens a new one, to the host that is chosen by then. */
export const closeAiSockets = () => lines.forEach((line) => void line.close())

/** Asks the AI host one question at a time, over a connection that the first one opens and the next ones use again. */
export class AiSocket {
  private socket?: Promise<Socket>
  /** The name of the connection. Checks of pictures send none. */
  private name: { user?: string } = {}
  /** The user for whom the connection was opened. The host learns who asks only when a connection opens. */
  private asker: unknown
  private giveUp?: (reason: Error) => void

  constructor(private readonly namespace: AiNamespace) {}

  /**
   * Asks a question. `hear` gets each message of the answer, and returns a result once it has enough. Fails when `hear` fails, when the
   * connection breaks, and after `timeout` milliseconds. A new question ends the one that is still open.
   */
  ask<Answer>(
    event: string,
    question: object,
    hear: (message: Record<string, unknown>) => Answer | undefined,
    timeout = 10_000,
  ): Promise<Answer> {
    // A late answer to the last question would be taken for one to this question, so the connection is closed.
    if (this.giveUp || this.asker !== requestSettings.commonParams().user_id) this.close()
    // A connection takes long to notice that the phone is offline.
    if (globalThis.navigator?.onLine === false) return Promise.reject(new LostResponse())
    return new Promise<Answer>((resolve, reject) => {
      const tooLate = setTimeout(() => this.close(new LostResponse('搜索超时，请重试')), timeout)
      const end = () => {
        clearTimeout(tooLate)
        this.giveUp = undefined
      }
      const giveUp = (reason: Error) => {
        end()
        reject(reason)
      }
      this.giveUp = giveUp
      const listen = (text: string) => {
        if (this.giveUp !== giveUp) return
        try {
          const answer = hear(parseResponse(text) as Record<string, unknown>)
          if (answer === undefined) return
          end()
          resolve(answer)
        } catch (error) {
          // A refusal is a proper answer and doesn't belong in the log.
          if (!(error instanceof ApiError)) writeUserLog(`${logNames[this.namespace]} result catch error`, error)
          giveUp(error as Error)
        }
      }
      this.open().then((socket) => {
        if (this.giveUp !== giveUp) return
        socket.off('result').on('result', listen)
        socket.emit(event, JSON.stringify({ ...question, ...this.name }))
      }, this.lose)
    })
  }

  /** Closes the connection. A question that is still open fails with the reason. */
  close = (reason: Error = new WithdrawnError()) => {
    lines.delete(this)
    this.socket?.then(
      (socket) => socket.off().close(),
      () => {},
    )
    this.socket = undefined
    this.giveUp?.(reason)
  }

  private lose = () => this.close(new LostResponse())

  private open() {
    lines.add(this)
    this.asker = requestSettings.commonParams().user_id
    this.socket ??= this.connect()
    return this.socket
  }

  private async connect() {
    this.name = this.namespace === '/censor' ? {} : { user: connectionName() }
    const socket = await openAiSocket(this.namespace, this.lose)
    if (this.name.user) socket.emit('open', JSON.stringify(this.name))
    return socket
  }
}
