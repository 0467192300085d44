import { observable } from 'mobx'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { expressGetGoodsQrCode } from '~/api/shipping/goodsQrCode'
import { type CustomsReport, expressGetCustomsReport } from '~/api/shipping/tax'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { pictureIn } from '~/ui/photo/format'
import { Loaded } from '~/ui/state/Loaded'

const pidOf = (line?: OrderGoods) => line?.goods?.pid || line?.pid || ''

/** Says that a parcel is through the customs, and with what. Each goods has a code that leads to it. */
export class CustomsPaper {
  readonly report: Loaded<CustomsReport>
  /** The goods on show. */
  index = 0
  /** Addresses of the codes, by the goods. */
  private readonly codes = observable.map<string, string>()

  constructor(order_sn: string, pid?: string) {
    makeState(this)
    if (pid) void this.readCode(pid)
    this.report = new Loaded(async () => {
      const report = await expressGetCustomsReport({ order_sn })
      const shown = pidOf(report.order_goods_list[this.index])
      // The code of the goods that the page was opened with is on its way already.
      if (shown !== pid) void this.readCode(shown)
      return report
    })
  }

  get goods() {
    return this.report.value?.order_goods_list[this.index]
  }

  get code() {
    return this.codes.get(pidOf(this.goods))
  }

  show(index: number) {
    this.index = index
    void this.readCode(pidOf(this.goods))
  }

  /** What fails is asked for again when the goods shows once more. */
  private async readCode(pid: string) {
    if (!pid || this.codes.has(pid)) return
    try {
      const picture = await pictureIn(await expressGetGoodsQrCode({ pid }))
      if (picture) this.codes.set(pid, await addressOf(picture))
    } catch (error) {
      writeUserLog('a goods has no code', error)
    }
  }
}

/** Holds the picture itself, so that it can be saved with what is around it. */
async function addressOf(picture: Blob) {
  const bytes = new Uint8Array(await picture.arrayBuffer())
  return `data:${picture.type};base64,${btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))}`
}
