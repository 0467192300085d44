import { type CartGoods, cartChoosePicType } from '~/api/checkout/cart'
import { openCheckoutPage } from '~/features/checkout/openers'
import { sendUserActionEvent } from '~/stores/statistics'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { Cart } from './Cart'
import { checkKindsLimit } from './checkKindsLimit'
import type { FilteredCart } from './FilteredCart'
import { confirmSplitParcels } from './openers'

export async function checkOutCart(filteredCart: FilteredCart) {
  const { cart } = filteredCart
  // Waits until all changes of the cart are saved. If one was refused, the user stays in the cart to see it.
  if (!(await withLoading(cart.catchUp))) return
  const chosen = filteredCart.shops.map(({ info, list }) => ({ ...info, goods: list.filter(cart.isTicked) }))
  if (!(await checkKindsLimit(chosen))) return
  const crowded = cart.list?.chunk_order_list ?? []
  if (crowded.length && !(await confirmSplitParcels({ shops: crowded }))) return
  await checkOut(cart)
}

async function checkOut(cart: Cart) {
  void sendUserActionEvent({ ns: 'cart', mt: 'checkstand' })
  const chosen = cart.goods.filter(cart.isTicked)
  if (!chosen.length) return void showToastMessage('请选择要结算的商品')
  const photographed = chosen.filter(({ goods, pic_type }) => goods.purchase_together && pic_type > 0)
  if (photographed.length && togetherPurchase.value)
    return chooseTogetherOrPhotos(
      cart,
      photographed.map(({ id }) => id),
    )
  const shopOf = (entry: CartGoods) => cart.list?.list.find(({ list }) => list.includes(entry))?.info.shop_name
  const goodsPreview = chosen.map((entry) => ({
    pname: entry.pname,
    pimg: entry.goods.pimg,
    tags: entry.goods.tags,
    tags_v2: entry.goods.tags_v2,
    spu_str: entry.goods.spu_str,
    shop_name: shopOf(entry),
    price_jp: entry.goods.final_price_jp,
    buy_count: cart.countOf(entry),
  }))
  await openCheckoutPage({ purchase: { kind: 'cart', ids: chosen.map(({ id }) => id) }, goodsPreview })
  await cart.load()
}

/** Asks whether the user wants photos of their items or a common purchase with other users, since the two exclude each other. */
async function chooseTogetherOrPhotos(cart: Cart, ids: string[]) {
  const wantsPhotos = await showConfirmDialog({
    title: '提示',
    content: '已开启集中代购服务，无法支持开箱拍照。如仍需拍照将关闭集中代购服务',
    cancelText: '取消拍照',
    confirmText: '仍需拍照',
    // Both buttons of the dialog change the order, so the back button does nothing.
    backCloses: false,
  })
  if (wantsPhotos) togetherPurchase.set(false)
  else await withLoading(() => cartChoosePicType(ids))
  await cart.loadChanged()
}
