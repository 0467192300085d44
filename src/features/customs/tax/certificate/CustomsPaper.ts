import { observable } from 'mobx'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { expressGetGoodsQrCode } from '~/api/shipping/goodsQrCode'
import { type CustomsReport, expressGetCustomsReport } from '~/api/shipping/tax'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { pictureFromResponse } from '~/ui/photo/format'
import { Query } from '~/ui/state/Query'

const pidOf = (line?: OrderGoods) => line?.goods?.pid || line?.pid || ''

/** The certificate that a parcel has passed customs, with its items. Each item has a QR code that opens it. */
export class CustomsPaper {
  readonly report: Query<CustomsReport>
  index = 0
  /** The pictures of the QR codes, by the ids of the items. */
  private readonly codes = observable.map<string, string>()

  constructor(order_sn: string, pid?: string) {
    makeState(this)
    if (pid) void this.loadCode(pid)
    this.report = new Query(async () => {
      const report = await expressGetCustomsReport({ order_sn })
      const currentPid = pidOf(report.order_goods_list[this.index])
      // The QR code of the item with which the page was opened is already loading.
      if (currentPid !== pid) void this.loadCode(currentPid)
      return report
    }, 'order')
  }

  get goods() {
    return this.report.value?.order_goods_list[this.index]
  }

  get code() {
    return this.codes.get(pidOf(this.goods))
  }

  /** After a tap on a small picture, the large ones report the same item again once they have scrolled to it. */
  show(index: number) {
    if (index === this.index) return
    this.index = index
    void this.loadCode(pidOf(this.goods))
  }

  /** If that fails, the code is loaded when the user sees the item again. */
  private async loadCode(pid: string) {
    if (!pid || this.codes.has(pid)) return
    try {
      const picture = await pictureFromResponse(await expressGetGoodsQrCode({ pid }))
      if (picture) this.codes.set(pid, await dataUrlOf(picture))
    } catch (error) {
      writeUserLog('a goods has no code', error)
    }
  }
}

/** Converts a picture to a URL that contains the picture itself, so that it can be saved together with the page. */
async function dataUrlOf(picture: Blob) {
  const bytes = new Uint8Array(await picture.arrayBuffer())
  return `data:${picture.type};base64,${btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))}`
}
