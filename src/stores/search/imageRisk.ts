import { computed, observable, when } from 'mobx'
import type { Socket } from 'socket.io-client'
import { parseResponse } from '~/api/client/parseResponse'
import { jsonToInt, jsonToString, jsonToStringList, record } from '~/api/client/read'
import { openAiSocket } from '~/api/client/sockets'
import { isRisky, pictureChecked } from '~/api/goods/pictureCheck'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { idle } from '~/device/idle'
import { writeUserLog } from '~/device/userLog'
import { remoteConfig } from '../config/remoteConfig'
import { sendStatRecord } from '../statistics'
import { StoredValue } from '../storage/StoredValue'

type Goods = Partial<GoodsListItem>

const batchSize = 4
const responseLimit = 10_000
const maxVerdicts = 400
const maxStored = 200
const { isClean, hasFinished } = pictureChecked
const verdict = record({ code: jsonToInt, pid: jsonToString })

/**
 * URLs of the pictures that were hidden last. Orders and messages show them again after a restart, and send too little data for
 * another check.
 */
const hiddenPictures = new StoredValue('hidden_pictures', jsonToStringList)

/**
 * Finds pictures that may not be shown. The AI host checks those of the sites that the configuration names, a few at a time and
 * each only once.
 */
class ImageRisk {
  private readonly verdicts = observable.map<string, boolean>()
  private readonly hidden = computed(() => new Set(hiddenPictures.value))
  private queue: Goods[] = []
  private isAsking = false
  /** Number of pictures on the screen. While there are any, the connection to the AI host stays open. */
  private watcherCount = 0
  private socket?: Socket

  /** Whether an item's picture must be hidden. Until the AI host has checked it, the back end's own suspicion decides. */
  isRisky = ({ pid = '', pimg = '', has_risk = false }: Goods) =>
    this.verdicts.get(pid) ?? (has_risk || this.hidden.get().has(pimg))

  hide({ pid = '', pimg = '' }: Goods) {
    this.verdicts.set(pid, true)
    if (pimg && !this.hidden.get().has(pimg)) hiddenPictures.set([...hiddenPictures.value, pimg].slice(-maxStored))
  }

  /** Call the returned function when the picture is no longer on the screen. */
  watch = (goods: Goods) => {
    this.watcherCount++
    this.queue.push(goods)
    void this.checkQueue()
    return () => {
      this.watcherCount--
      this.queue = this.queue.filter((queued) => queued !== goods)
      this.disconnectIfIdle()
    }
  }

  private async checkQueue() {
    if (this.isAsking) return
    this.isAsking = true
    try {
      await when(() => remoteConfig.config !== undefined)
      await idle()
      for (let batch = this.takeBatch(); batch.length; batch = this.takeBatch()) {
        this.socket ??= await openAiSocket('/censor')
        // After a timeout, close the socket: a late response would be taken for one to the next batch.
        if (!(await this.checkBatch(this.socket, batch))) this.disconnect()
        if (this.verdicts.size >= maxVerdicts) this.clearSafeVerdicts()
      }
    } catch (error) {
      writeUserLog('[Images] check fail', error)
    }
    this.isAsking = false
    this.disconnectIfIdle()
  }

  private disconnectIfIdle() {
    if (!this.watcherCount && !this.isAsking) this.disconnect()
  }

  private disconnect() {
    this.socket?.close()
    this.socket = undefined
  }

  private takeBatch() {
    const sites = remoteConfig.config?.risk?.search_img_check?.sites ?? []
    const open = this.queue.filter(
      ({ pid, site_id = '', img_sign }) => pid && img_sign && sites.includes(site_id) && !this.verdicts.has(pid),
    )
    this.queue = open.slice(batchSize)
    return open.slice(0, batchSize)
  }

  /**
   * Has the AI host check some pictures. Returns whether it finished in time. What it has found until then counts in any case.
   */
  private checkBatch(socket: Socket, batch: Goods[]) {
    console.debug(`[Images] start images: ${batch.length}`)
    return new Promise<boolean>((resolve) => {
      const finish = (inTime: boolean) => {
        clearTimeout(tooLate)
        socket.off('result')
        resolve(inTime)
      }
      const tooLate = setTimeout(finish, responseLimit, false)
      socket.on('result', (text: string) => {
        const { code, pid } = readVerdict(text)
        console.debug(`[Risk] ${text}\n[Images] has_risk: ${isRisky(code)} pid=${pid}`)
        if (code === isClean) this.verdicts.set(pid, false)
        if (isRisky(code)) this.hideOneOf(batch, pid)
        if (code === hasFinished) finish(true)
      })
      socket.emit('images', JSON.stringify({ urls: Object.fromEntries(batch.map(checkRequest)) }))
    })
  }

  /** Clean pictures are checked again when they next appear. Risky ones stay known, since they would be visible until then. */
  private clearSafeVerdicts() {
    this.verdicts.replace([...this.verdicts].filter(([, isRisky]) => isRisky))
  }

  private hideOneOf(batch: Goods[], pid: string) {
    const goods = batch.find((item) => item.pid === pid)
    this.hide(goods ?? { pid })
    if (goods) void sendStatRecord({ ns: 'check-image', mt: 'yahoo_v2', tai: goods.pimg, tan: goods.org_seller_id })
  }
}

export const imageRisk = new ImageRisk()

const checkRequest = ({ pid = '', org_img, pimg = '', org_seller_id = '', img_sign = '' }: Goods) => [
  pid,
  { url: org_img || pimg, seller_id: org_seller_id, sign: img_sign, pid },
]

function readVerdict(text: string) {
  try {
    return verdict(parseResponse(text))
  } catch (error) {
    writeUserLog('[Images] result catch error', error)
    return verdict({})
  }
}
