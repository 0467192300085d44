import { runInAction } from 'mobx'
import { type GoodsModel, goodsDetail } from '~/api/goods'
import { type FreightEstimate, orderGetShippingEstimateV2 } from '~/api/goods/freight'
import { makeState } from '~/device/makeState'
import { userActionSceneName } from '~/stores/statistics'
import { Loaded } from '~/ui/state/Loaded'
import type { SimilarFreightArgs } from '../openers'

/** A goods, and what others paid to have similar ones sent home. */
export class SimilarFreight {
  goods?: GoodsModel
  readonly quick: Loaded<FreightEstimate>
  /** Leaves out what is only a little alike, and is asked for when the user wants it. */
  precise?: Loaded<FreightEstimate>

  constructor(private readonly opening: SimilarFreightArgs) {
    this.goods = opening.goods
    makeState(this)
    this.quick = this.ask(0)
  }

  askPrecisely() {
    this.precise = this.ask(1)
  }

  /** Orders only know the id of their goods, which is read first then. */
  private ask(ai_fast_filter: 0 | 1) {
    return new Loaded(async () => {
      const goods = this.goods ?? (await this.readGoods())
      return orderGetShippingEstimateV2({ pid: goods.pid, ai_fast_filter })
    })
  }

  private async readGoods() {
    const { pid, scene = {} } = this.opening
    const goods = await goodsDetail({ pid }, { pay_src: userActionSceneName(scene) })
    runInAction(() => (this.goods = goods))
    return goods
  }
}
