import { runInAction } from 'mobx'
import { type GoodsModel, goodsGetGoodsSpuConfig, goodsRelation, liveGetOtherGoods, type RelatedGoods } from '~/api/goods'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import type { GoodsColorOptions } from '~/api/goods/spu'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { othersBought } from '~/features/recommended/othersBought'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'

const withoutRecommendations = [siteIds.live, siteIds.own, siteIds.site5]

export class MoreGoods {
  /** Missing until loaded. */
  related?: RelatedGoods[]
  /** The endless list 大家都在买 of items that other users buy. */
  recommended?: PagedQuery<RecommendGoodsItem>
  colours?: GoodsColorOptions
  private pid = ''
  private lacksRelated = false

  constructor() {
    makeState(this)
  }

  /**
   * Loads these lists once for each item, since they must not move while the user reads them. Lists that failed are loaded again.
   */
  load(goods: GoodsModel) {
    const { pid, site_id, spu_info, async_fetch } = goods
    const isNew = pid !== this.pid
    this.pid = pid
    if (isNew || !this.recommended?.hasLoaded)
      this.recommended = withoutRecommendations.includes(site_id) ? undefined : othersBought(pid)
    if (isNew || this.lacksRelated) {
      this.lacksRelated = false
      this.loadPart(
        async () => (site_id === siteIds.site5 ? [] : fetchRelated(goods)),
        (related) => (this.related = related),
        () => {
          this.related ??= []
          this.lacksRelated = true
        },
      )
    }
    const hasVariants = spu_info || async_fetch?.spu
    if (hasVariants && !this.colours) this.loadPart(goodsGetGoodsSpuConfig, (colours) => (this.colours = colours))
  }

  hide(isBlocked: (goods: RelatedGoods) => boolean) {
    this.related = this.related?.filter((goods) => !isBlocked(goods))
  }

  private async loadPart<T>(request: () => Promise<T>, onResponse: (response: T) => void, onError?: () => void) {
    const { pid } = this
    try {
      const response = await request()
      if (pid === this.pid) runInAction(() => onResponse(response))
    } catch (error) {
      writeUserLog('[GoodsDetail] more goods', error)
      if (pid === this.pid) runInAction(() => onError?.())
    }
  }
}

const fetchRelated = ({ pid, site_id, live_id }: GoodsModel) =>
  site_id === siteIds.live ? liveGetOtherGoods({ pid, live_id }) : goodsRelation({ pid })
