import type { Socket } from 'socket.io-client'
import { SaidError } from '~/device/SaidError'
import { buildSettings } from '~/device/settings'
import { writeUserLog } from '~/device/userLog'
import { buildAiSearchHostUrl } from './hosts'
import { parseReply } from './parseReply'
import { ApiError, LostAnswer, type Params, requestSettings } from './request'

type AiNamespace = '/search' | '/censor' | '/ai'

/** What the log calls the questions of each kind. */
const logNames: Record<AiNamespace, string> = { '/search': '[Search]', '/censor': '[Goods]', '/ai': '[Translate]' }

/** What others tell the connections to the AI host. */
export const aiSettings = {
  /** The name that the back end wants the app to go by when it searches by words. */
  userAgent: '',
  connect: async (address: string): Promise<Socket> => {
    const { io } = await import('socket.io-client')
    return io(address, { transports: ['websocket'], timeout: 10_000, forceNew: true })
  },
}

/**
 * Opens a connection of its own to the AI host. Who opens it closes it. A failed attempt to connect is followed by the next one, and
 * messages are kept until one succeeds. `lose` is called when the connection breaks, and when the host turns the app away.
 */
export async function openAiSocket(namespace: AiNamespace, lose: (reason: unknown) => void = () => {}) {
  const socket = await aiSettings.connect((buildSettings.gateway ? '' : buildAiSearchHostUrl()) + namespace)
  socket.on('disconnect', lose)
  socket.on('connect_error', (error) => socket.active || lose(error))
  return socket
}

/**
 * Who asks, as the AI host wants to know it with a question. The session's cookie is not in it: the browser gives that to the
 * service's own hosts while a connection opens, and to nobody else.
 */
export const aboutAsker = (more: Params = {}) => ({
  get: { ...more, ...requestSettings.commonParams() },
  'user-agent': globalThis.navigator?.userAgent,
})

/** The same of who searches by words. */
export function aboutSearcher(more?: Params) {
  const asker = aboutAsker(more)
  return { ...asker, 'user-agent': aiSettings.userAgent || asker['user-agent'] }
}

const nameLetters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-'

/** Names a connection to the host, which expects 21 letters. */
export const connectionName = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(21)), (byte) => nameLetters[byte % nameLetters.length]).join('')

/** The question was withdrawn: another one took its place, or its page is closed. */
export class WithdrawnError extends SaidError {
  constructor() {
    super('已取消')
  }
}

const lines = new Set<AiSocket>()

/** The next question of each line goes to the host that is chosen by then. */
export const closeAiSockets = () => lines.forEach((line) => void line.close())

/** Asks the AI host one question at a time, over a connection that the first one opens and the next ones use again. */
export class AiSocket {
  private socket?: Promise<Socket>
  /** Names the connection to the host. Who has pictures checked stays nameless. */
  private name: { user?: string } = {}
  /** For whom it was opened: the host learns that only then. */
  private asker: unknown
  private giveUp?: (reason: Error) => void

  constructor(private readonly namespace: AiNamespace) {}

  /**
   * `hear` is given each message, and answers once it has heard enough. Fails when it does, when the connection breaks, and when
   * the answer is not there after `timeout` milliseconds. A question that is still open makes way for the next one.
   */
  ask<Answer>(
    event: string,
    question: object,
    hear: (message: Record<string, unknown>) => Answer | undefined,
    timeout = 10_000,
  ): Promise<Answer> {
    // Late answers would pass for those to this question.
    if (this.giveUp || this.asker !== requestSettings.commonParams().user_id) this.close()
    // A connection takes its time to notice.
    if (globalThis.navigator?.onLine === false) return Promise.reject(new LostAnswer())
    return new Promise<Answer>((resolve, reject) => {
      const tooLate = setTimeout(() => this.close(new LostAnswer('搜索超时，请重试')), timeout)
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
          const answer = hear(parseReply(text) as Record<string, unknown>)
          if (answer === undefined) return
          end()
          resolve(answer)
        } catch (error) {
          // A refusal is an answer like any other.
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

  private lose = () => this.close(new LostAnswer())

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
