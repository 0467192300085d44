import { type Declaration, declaringFeeFrom, expressGetOrderDeclareInfo, expressRealTimeClassify } from '~/api/shipping/choice'
import { makeState } from '~/device/makeState'

const typingPause = 1000

export class OrderDeclaration {
  private declaration?: Declaration
  private timer?: ReturnType<typeof setTimeout>

  constructor(private readonly order_sn: string) {
    makeState(this)
  }

  get total() {
    return this.declaration?.total_order_price_jp
  }

  /** Called when prices are requested or a route is chosen. After a failure, the next call tries again. */
  async load() {
    if (this.total !== undefined) return
    this.setDeclaration(await expressGetOrderDeclareInfo({ order_sn: this.order_sn }).catch(() => this.declaration))
  }

  private setDeclaration(declaration?: Declaration) {
    this.declaration = declaration
  }

  async fetchGoods() {
    const declaredGoods = this.declaration?.order_goods_list ?? []
    if (declaredGoods.length) return declaredGoods
    const goods = await expressRealTimeClassify({ order_sn: this.order_sn })
    this.setDeclaration({ total_order_price_jp: this.total, order_goods_list: goods })
    return goods
  }

  /** For expensive goods, calls `check`, but only once for several quick taps. */
  checkSoon(yen: number, check: () => unknown) {
    clearTimeout(this.timer)
    if (yen > declaringFeeFrom) this.timer = setTimeout(check, typingPause)
  }

  dispose() {
    clearTimeout(this.timer)
  }
}
