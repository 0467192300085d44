import type { Socket } from 'socket.io-client'
import { foreground } from '~/device/foreground'
import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'
import { writeUserLog } from '~/device/userLog'
import { buildAiSearchHostUrl } from './hosts'
import { parseResponse } from './parseResponse'
import { ApiError, LostResponse, type Params, requestSettings } from './request'

type AiNamespace = '/search' | '/censor' | '/ai'

const logNames: Record<AiNamespace, string> = { '/search': '[Search]', '/censor': '[Goods]', '/ai': '[Translate]' }

export const aiSettings = {
  /** The app's name in searches by words, if the back end has configured one. Set by `stores/`. */
  userAgent: '',
  /** Whether the latest attempt to connect has failed, as in networks that block web sockets. */
  isBlocked: false,
  connect: async (url: string, name: string): Promise<Socket> => {
    const { io } = await import('socket.io-client')
    const socket = io(url, { transports: ['websocket'], timeout: 10_000, forceNew: true })
    socket.on('connect', () => {
      aiSettings.isBlocked = false
      console.debug(`${name} on connect:`)
    })
    socket.on('connect_error', () => {
      aiSettings.isBlocked = true
    })
    socket.on('disconnect', (reason) => console.debug(`${name} on disconnect: ${reason}`))
    socket.onAny((event, message) => console.debug(`${name} on ${event}: ${message}`))
    // The data of a question names the user.
    socket.onAnyOutgoing((event) => console.debug(`[Socket] emit ${event}`))
    return socket
  },
}

/**
 * Opens a connection to the AI host, which the caller closes. If connecting fails, the socket tries again and keeps all messages
 * until it succeeds. `lose` is called if the connection breaks or the host refuses it.
 */
export async function openAiSocket(namespace: AiNamespace, lose: (reason: unknown) => void = () => {}) {
  const socket = await aiSettings.connect((buildSettings.gateway ? '' : buildAiSearchHostUrl()) + namespace, logNames[namespace])
  socket.on('disconnect', lose)
  socket.on('connect_error', (error) => socket.active || lose(error))
  return socket
}

/** Leaves out the session's cookie, which the browser sends by itself, and only to the service's hosts. */
export const requestContext = (more: Params = {}) => ({
  get: { ...more, ...requestSettings.commonParams() },
  'user-agent': globalThis.navigator?.userAgent,
})

export function searchContext(more?: Params) {
  const asker = requestContext(more)
  return { ...asker, 'user-agent': aiSettings.userAgent || asker['user-agent'] }
}

const nameLetters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-'

/** The host expects 21 letters. */
export const connectionName = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(21)), (byte) => nameLetters[byte % nameLetters.length]).join('')

/** Another request has replaced this one, or its page is closed. */
export class WithdrawnError extends UserFacingError {
  constructor() {
    super('已取消')
  }
}

const lines = new Set<AiSocket>()

/** The next request opens a new connection, to the host chosen by then. */
export const closeAiSockets = () => lines.forEach((line) => void line.close())

/**
 * What a connection was opened for. The host learns only then who the user is, and while the phone sleeps, a connection may break
 * unnoticed.
 */
const currentVisit = () => `${requestSettings.commonParams().user_id} ${foreground.returns}`

interface PendingRequest<Result> {
  onMessage: (message: Record<string, unknown>) => Result | undefined
  resolve: (result: Result) => void
  reject: (reason: unknown) => void
  timer: ReturnType<typeof setTimeout>
}

/** Sends one request at a time to the AI host, over a connection that later requests use again. */
export class AiSocket {
  private socket?: Promise<Socket>
  /** The name of the connection. Checks of pictures have none. */
  private name: { user?: string } = {}
  private visit = ''
  private pending?: PendingRequest<unknown>

  constructor(private readonly namespace: AiNamespace) {}

  /**
   * Sends a request. `onMessage` is called with each message, and returns a result once it has enough. Fails if `onMessage`
   * fails, if the connection breaks, and after `timeout` milliseconds. A new request cancels a pending one.
   */
  async request<Result>(
    event: string,
    payload: object,
    onMessage: PendingRequest<Result>['onMessage'],
    timeout = 10_000,
  ): Promise<Result> {
    // A late response to the previous request would be taken for one to this request, so the connection is closed.
    if (this.pending || this.visit !== currentVisit()) this.close()
    // A connection takes long to notice that the phone is offline.
    if (globalThis.navigator?.onLine === false) throw new LostResponse()
    return new Promise<Result>((resolve, reject) => {
      const timer = setTimeout(() => this.close(new LostResponse('搜索超时，请重试')), timeout)
      this.pending = { onMessage, resolve, reject, timer } as PendingRequest<unknown>
      void this.send(event, payload)
    })
  }

  /** A pending request fails with `reason`. */
  close = (reason: Error = new WithdrawnError()) => {
    lines.delete(this)
    this.socket?.then(
      (socket) => socket.off().close(),
      () => {},
    )
    this.socket = undefined
    this.endRequest()?.reject(reason)
  }

  private async send(event: string, payload: object) {
    const { pending } = this
    try {
      const socket = await this.open()
      if (this.pending !== pending) return
      socket.off('result').on('result', this.handleMessage)
      socket.emit(event, JSON.stringify({ ...payload, ...this.name }))
    } catch {
      if (this.pending === pending) this.lose()
    }
  }

  private handleMessage = (text: string) => {
    try {
      const result = this.pending?.onMessage(parseResponse(text) as Record<string, unknown>)
      if (result !== undefined) this.endRequest()?.resolve(result)
    } catch (error) {
      // A refusal is a proper response and doesn't belong in the log.
      if (!(error instanceof ApiError)) writeUserLog(`${logNames[this.namespace]} result catch error`, error)
      this.endRequest()?.reject(error)
    }
  }

  private endRequest() {
    const { pending } = this
    clearTimeout(pending?.timer)
    this.pending = undefined
    return pending
  }

  private lose = () => this.close(new LostResponse())

  private open() {
    lines.add(this)
    this.visit = currentVisit()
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
