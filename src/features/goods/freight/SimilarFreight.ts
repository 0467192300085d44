import { runInAction } from 'mobx'
import { type GoodsModel, goodsDetail } from '~/api/goods'
import { type FreightEstimate, orderGetShippingEstimateV2 } from '~/api/goods/freight'
import { makeState } from '~/device/makeState'
import { userActionSceneName } from '~/stores/statistics'
import { Query } from '~/ui/state/Query'
import type { SimilarFreightArgs } from '../openers'

export class SimilarFreight {
  goods?: GoodsModel
  readonly quick: Query<FreightEstimate>
  /** The estimate without items that are only a little similar. Requested when the user asks for it. */
  precise?: Query<FreightEstimate>

  constructor(private readonly args: SimilarFreightArgs) {
    this.goods = args.goods
    makeState(this)
    this.quick = this.createEstimate(0)
  }

  estimatePrecisely() {
    this.precise = this.createEstimate(1)
  }

  /** If the page was opened from an order, only the item's id is known, so the item is loaded first. */
  private createEstimate(ai_fast_filter: 0 | 1) {
    return new Query(async () => {
      const goods = this.goods ?? (await this.fetchGoods())
      return orderGetShippingEstimateV2({ pid: goods.pid, ai_fast_filter })
    })
  }

  private async fetchGoods() {
    const { pid, scene = {} } = this.args
    const goods = await goodsDetail({ pid }, { pay_src: userActionSceneName(scene) })
    runInAction(() => (this.goods = goods))
    return goods
  }
}
