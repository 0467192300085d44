import { computed, makeObservable, observable } from 'mobx'
import {
  freePurchaseBatchOperation,
  freePurchaseGetList,
  freePurchaseModifyBuyCountById,
  freePurchaseUserDelByIds,
  type Wish,
  type WishList,
} from '~/api/freebuy/freePurchase'
import { checkKindsLimit } from '~/features/cart/checkKindsLimit'
import { openCheckoutPage } from '~/features/checkout/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { cartCount } from '~/stores/user/counts'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { BaseCart } from '~/ui/list/cart/BaseCart'
import { openFreePurchaseListPage, openFreePurchasePage } from '../openers'

export class Wishes extends BaseCart<WishList, Wish> {
  isEditing = false

  constructor() {
    super({
      read: freePurchaseGetList,
      tick: freePurchaseBatchOperation,
      changeCount: ({ id }, change) =>
        freePurchaseModifyBuyCountById({ id, type: change > 0 ? 'incr' : 'decr', buy_count: Math.abs(change) }),
      remove: async (ids) => {
        await freePurchaseUserDelByIds(ids)
        cartCount.refresh().catch(() => {})
      },
    })
    makeObservable(this, { isEditing: observable, ticked: computed })
  }

  get ticked() {
    return this.goods.filter(this.isTicked)
  }

  readonly toggleEditing = () => {
    this.isEditing = !this.isEditing
  }

  /** If the wish was sent or deleted in another window, the form says so. */
  readonly describe = async ({ id }: Wish, site_id: string) => {
    await openFreePurchasePage({ cart_id: id, site_id })
    await this.load()
  }

  readonly removeOne = (wish: Wish) => this.removeAll([wish], '确定要删除该商品吗？')
  readonly removeTicked = () => this.removeAll(this.ticked, '确定要删除选中的商品吗？')

  private async removeAll(wishes: Wish[], content: string) {
    if (await this.confirmAndRemove(wishes, { content })) this.isEditing = false
  }

  readonly apply = oneAtATime(async () => {
    // Waits until the back end has taken all changes. After a refusal, the user first sees the corrected list.
    if (!(await withLoading(this.catchUp))) return
    const shops = this.list?.list ?? []
    const chosen = shops.map(({ info, list }) => ({ ...info, shop_name: info.name, goods: list.filter(this.isTicked) }))
    if (!(await checkKindsLimit(chosen))) return
    if (!this.ticked.length) return void showToastMessage('请选择要提交的商品')
    const goodsPreview = this.ticked.map((wish) => ({
      pname: wish.pname,
      pimg: wish.goods.pimg,
      spu_str: wish.goods.spu_str,
      price_jp: wish.goods.goods_price_jp,
      buy_count: this.countOf(wish),
    }))
    const isSent = await openCheckoutPage({ purchase: { kind: 'request', ids: this.ticked.map(({ id }) => id) }, goodsPreview })
    if (isSent) await openFreePurchaseListPage({ tab: 'pendingReview' })
    // In the checkout, the user may have changed services, or found out that an item is gone, so the list reloads.
    else await this.load()
  })
}
