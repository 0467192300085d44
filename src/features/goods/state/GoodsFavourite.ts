import { makeAutoObservable } from 'mobx'
import { collectCancelCollect, collectCollect } from '~/api/collect'
import { ensureLoggedIn, ensureLoggedInAsync } from '~/features/signin/guard'
import { sendUserActionEvent } from '~/stores/statistics'
import { withLoading } from '~/ui/feedback/feedback'
import { isAuction } from '../rules/buying'
import type { GoodsDetailPageState } from './GoodsDetailPageState'

/** The goods and its shop as favourites of the user. */
export class GoodsFavourite {
  constructor(private readonly page: GoodsDetailPageState) {
    makeAutoObservable<this, 'page'>(this, { page: false }, { autoBind: true })
  }

  get isGoodsKept() {
    return this.page.goods?.is_collect === 1
  }

  get isShopKept() {
    return this.page.parts.seller?.is_collect === 1
  }

  /** Whoever signs in for it finds out first whether the goods is a favourite already. */
  async toggleGoods() {
    const wasKept = this.isGoodsKept
    if (!(await ensureLoggedInAsync())) return
    const goods = await this.page.loading.ready()
    if (!goods || this.isGoodsKept !== wasKept) return
    const { pid, origin_pid } = goods
    const type = isAuction(goods) ? 3 : 1
    await withLoading(async () => {
      if (wasKept) await collectCancelCollect({ type, values: [pid] })
      else {
        void sendUserActionEvent({ ns: 'goods', mt: 'collect', ext: pid, ivt: origin_pid })
        await collectCollect({ type, value: pid })
      }
      this.page.loading.change(pid, { is_collect: wasKept ? 0 : 1 })
    })
  }

  async toggleShop() {
    const { parts } = this.page
    const { seller } = parts
    if (!seller?.id || !ensureLoggedIn()) return
    await withLoading(async () => {
      const wasKept = seller.is_collect === 1
      await (wasKept ? collectCancelCollect({ type: 2, values: [seller.id] }) : collectCollect({ type: 2, value: seller.id }))
      if (parts.seller?.id === seller.id) parts.seller = { ...parts.seller, is_collect: wasKept ? 0 : 1 }
    })
  }
}
