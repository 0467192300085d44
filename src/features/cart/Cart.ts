import { makeObservable, observableRef } from 'mobx'
import {
  type CartGoods,
  type CartList,
  cartAttachValueAddService,
  cartBatchOperation,
  cartGetList,
  cartModifyBuyCountById,
  cartUserDelByIds,
} from '~/api/checkout/cart'
import { pageGetIndexRecommedList, type RecommendGoodsItem } from '~/api/goods/recommended'
import { countPieces } from '~/api/orders/orderGoods'
import { showServicesSheet } from '~/features/services/openers'
import { ensureLoggedIn } from '~/navigation/signInGuard'
import { LatestRequest } from '~/stores/LatestRequest'
import { sendUserActionEvent } from '~/stores/statistics'
import { cartCount } from '~/stores/user/counts'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { tryWithLoading } from '~/ui/feedback/feedback'
import { BaseCart } from '~/ui/list/cart/BaseCart'

export const quantityStepOf = ({ goods }: CartGoods) => goods.others.per_add_count

export class Cart extends BaseCart<CartList, CartGoods> {
  recommended: RecommendGoodsItem[] = []
  readonly recommendation = new LatestRequest()

  constructor() {
    super({
      read: async () => {
        const list = await cartGetList({ purchase_together: togetherPurchase.value ? '1' : '0' })
        if (piecesOf(list) !== piecesOf(this.list)) cartCount.refresh().catch(() => {})
        return list
      },
      tick: cartBatchOperation,
      changeCount: async (goods, change) => {
        const type = change > 0 ? 'incr' : 'decr'
        void sendUserActionEvent({ ns: 'cart', mt: 'count', tai: type })
        await cartModifyBuyCountById({ id: goods.id, type, buy_count: Math.floor(Math.abs(change) / quantityStepOf(goods)) })
      },
      remove: cartUserDelByIds,
    })
    makeObservable(this, { recommended: observableRef })
  }

  readonly refresh = async () => {
    await Promise.all([this.load(), this.recommend()])
  }

  readonly recommend = () =>
    this.recommendation.send(
      () => pageGetIndexRecommedList({ page: 1, count: 20 }),
      (goods) => {
        this.recommended = goods
      },
      this.recommendation.invalidate,
    )

  async openServices(entry: CartGoods) {
    const { id, goods, pay_src } = entry
    const chosen = await showServicesSheet({
      goods,
      chosen: entry,
      scene: { paySource: pay_src },
      onTogetherPurchaseLeft: this.loadChanged,
      save: async (services) => {
        const isSaved = await tryWithLoading(() => cartAttachValueAddService(id, services))
        // The services may not have been saved because the session has ended. The sheet keeps them while the user signs in again.
        if (!isSaved) ensureLoggedIn()
        return isSaved
      },
    })
    if (chosen) await this.loadChanged()
  }

  readonly hideRecommended = (isHidden: (goods: RecommendGoodsItem) => boolean) => {
    this.recommended = this.recommended.filter((goods) => !isHidden(goods))
  }
}

const piecesOf = (cart?: CartList) =>
  countPieces([...(cart?.list.flatMap(({ list }) => list) ?? []), ...(cart?.invalid_list ?? [])])
