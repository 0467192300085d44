import { observable } from 'mobx'
import type { Socket } from 'socket.io-client'
import { connectionName, openAiSocket, requestContext } from '~/api/client/sockets'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { importWithRetry } from '~/stores/config/connection'
import { showToastMessage } from '~/ui/feedback/feedback'

const end = 'EOF'
/** The AI host sends each fact as `<!--3:-->name:value`. */
const fact = /<!--\d+:-->(.*?):(.*)/

/** The translation of a seller's texts, which the AI host sends piece by piece. */
export class AiTranslation {
  /** In HTML. */
  detail = ''
  baseInfoText = ''
  readonly baseInfo = observable.map<string, string>()
  /** `failed`: the connection broke before the translation was complete. */
  status: 'translating' | 'complete' | 'failed' | 'cancelled' = 'translating'
  private endedParts = 0
  private socket?: Socket

  constructor(pid: string, shop: number) {
    makeState(this)
    void this.start({ shop, pid })
  }

  get isComplete() {
    return this.status === 'complete'
  }

  get lacksWords() {
    return this.isComplete && !(this.detail && this.baseInfoText)
  }

  cancel() {
    this.finish('cancelled')
  }

  private async start(params: object) {
    const socket = await importWithRetry(() => openAiSocket('/ai', this.fail))
    this.socket = socket
    if (this.status !== 'translating') return void socket.close()
    const user = connectionName()
    // Some networks block web sockets.
    setTimeout(() => socket.connected || this.fail('unreachable'), 15_000)
    socket.on('detail', this.addDetail)
    socket.on('base_info', this.addBaseInfo)
    socket.emit('open', JSON.stringify({ user }))
    socket.emit('translate', JSON.stringify({ ...params, user, common: requestContext() }))
  }

  private fail(reason: unknown) {
    if (this.status !== 'translating') return
    writeUserLog('[Translate]', reason)
    this.finish('failed')
    showToastMessage('翻译中断了，请稍后再试')
  }

  private addDetail(text: string) {
    if (text === end) {
      this.detail = this.detail.replaceAll('\\n', '<br />').replaceAll('\\"', '"')
      this.endPart()
    } else this.detail += text
  }

  private addBaseInfo(piece: string) {
    const text = piece.replaceAll('\\n', ' ').replaceAll('\\"', '"')
    if (text === end) return this.endPart()
    this.baseInfoText += text
    const [, name = '', value = ''] = text.match(fact) ?? []
    if (name.trim()) this.baseInfo.set(name.trim(), value.trim())
  }

  private finish(status: 'complete' | 'failed' | 'cancelled') {
    if (this.status !== 'translating') return
    this.status = status
    this.socket?.close()
  }

  private endPart() {
    this.endedParts++
    console.debug(`[Translate] result=${this.baseInfoText}`)
    if (this.endedParts === 2) this.finish('complete')
  }
}
