import { jsonToDouble, jsonToInt, jsonToString, jsonToStringList, listOf, orEmpty, record } from '~/api/client/read'
import { AiSocket } from '~/api/client/sockets'
import { isRisky, pictureChecked } from '~/api/goods/pictureCheck'
import { SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { sendStatRecord } from '~/stores/statistics'
import { StoredValue } from '~/stores/storage/StoredValue'

const verdict = record({ code: jsonToInt, data: jsonToString })

const maxStored = 100
const knownRisks = new StoredValue(
  SharedPreferenceKey.goodsRiskImageList,
  orEmpty(
    listOf(
      record({
        pid: jsonToString,
        riskImages: jsonToStringList,
        /** In seconds. */
        consumeTime: jsonToDouble,
      }),
    ),
  ),
)

/** The phone stores the results for the latest items. */
export class RiskyPictures {
  private readonly socket = new AiSocket('/censor')

  async fetchRisky(pid: string, level: 1 | 2): Promise<string[]> {
    const storedResult = knownRisks.value.find((result) => result.pid === pid)
    if (storedResult) return storedResult.riskImages
    const riskImages: string[] = []
    const start = performance.now()
    try {
      console.debug(`[Goods] start goods: ${pid}`)
      await this.socket.request('goods', { pid, level }, (message) => {
        const { code, data } = verdict(message)
        if (isRisky(code)) {
          if (data) riskImages.push(data)
          void sendStatRecord({ ns: 'check-image', mt: 'yahoo_v2', tai: '', tan: '' })
        }
        return code === pictureChecked.hasFinished || undefined
      })
      const consumeTime = Math.round(performance.now() - start) / 1000
      knownRisks.set([...knownRisks.value, { pid, riskImages, consumeTime }].slice(-maxStored))
    } catch (error) {
      // If the check fails, all pictures show. They are checked again at the next visit.
      writeUserLog('[GoodsDetail] check image', error)
    }
    return riskImages
  }

  close() {
    this.socket.close()
  }
}
