import { favouriteTypes } from '~/api/lists/collect'
import { makeState } from '~/device/makeState'
import { setFavourite } from '~/features/favourites/setFavourite'
import { toggleFollowed } from '~/features/sellers/toggleFollowed'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { followedSellers } from '~/stores/user/followedSellers'
import { withLoading } from '~/ui/feedback/feedback'
import { isAuction } from '../rules/buying'
import type { GoodsLoading } from './GoodsLoading'

export class GoodsFavourite {
  constructor(private readonly loading: GoodsLoading) {
    makeState(this)
  }

  get isGoodsFavourite() {
    return this.loading.goods?.is_collect
  }

  get isShopFollowed() {
    const { seller } = this.loading.parts
    return seller !== undefined && followedSellers.has(seller)
  }

  /** After a sign-in, first checks whether the item is a favourite already. */
  async toggleGoods() {
    const wasFavourite = this.isGoodsFavourite
    if (!(await ensureLoggedInAsync())) return
    const goods = await withLoading(this.loading.waitForGoods)
    if (!goods || this.isGoodsFavourite !== wasFavourite) return
    const { pid, origin_pid } = goods
    const type = isAuction(goods) ? favouriteTypes.auction : favouriteTypes.goods
    if (!wasFavourite) void sendUserActionEvent({ ns: 'goods', mt: 'collect', ext: pid, ivt: origin_pid })
    await setFavourite(type, pid, !wasFavourite, (is_collect) => this.loading.updateResponse(pid, { is_collect }))
  }

  async toggleShop() {
    const { seller } = this.loading.parts
    if (seller) await toggleFollowed(seller)
  }
}
