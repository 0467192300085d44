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
    const isNew = goods.pid !== this.pid
    this.pid = goods.pid
    if (isNew || !this.recommended?.hasLoaded) this.loadRecommended(goods)
    if (isNew || this.lacksRelated) void this.loadRelated(goods)
    const hasVariants = goods.spu_info || goods.async_fetch?.spu
    if (hasVariants && !this.colours) void this.loadColours()
  }

  hide(isBlocked: (goods: RelatedGoods) => boolean) {
    this.related = this.related?.filter((goods) => !isBlocked(goods))
  }

  private loadRecommended({ pid, site_id }: GoodsModel) {
    this.recommended = withoutRecommendations.includes(site_id) ? undefined : othersBought(pid)
  }

  private async loadRelated(goods: GoodsModel) {
    this.lacksRelated = false
    const related = await fetchRelated(goods).catch(logFailure)
    if (goods.pid !== this.pid) return
    this.lacksRelated = !related
    this.related = related ?? this.related ?? []
  }

  private async loadColours() {
    this.colours = await goodsGetGoodsSpuConfig().catch(logFailure)
  }
}

const logFailure = (error: unknown) => void writeUserLog('[GoodsDetail] more goods', error)

async function fetchRelated({ pid, site_id, live_id }: GoodsModel) {
  if (site_id === siteIds.site5) return []
  return site_id === siteIds.live ? liveGetOtherGoods({ pid, live_id }) : goodsRelation({ pid })
}
