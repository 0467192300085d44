import { type AddedGoods, cartRefusals, cartUserAddCart } from '~/api/checkout/cart'
import { ApiError, isLostResponse } from '~/api/client/request'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { cartCount } from '~/stores/user/counts'
import { userStore } from '~/stores/user/user'
import { messageOf, showLoadingOverlay, showToastMessage } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'

/** If the response is lost, the number of pieces in the cart tells whether the item arrived. */
async function add(goods: AddedGoods, scene?: UserActionScene) {
  const countBefore = cartCount.value
  try {
    await cartUserAddCart(goods, scene && userActionSceneName(scene))
    cartCount.refresh().catch(() => {})
  } catch (error) {
    if (!isLostResponse(error)) throw error
    await cartCount.refresh().catch(() => {})
    if (countBefore === undefined || cartCount.value !== countBefore + goods.count) throw error
  }
}

/** If the session has ended, the user can sign in first. */
export async function addToCart(goods: AddedGoods, scene?: UserActionScene) {
  const shopper = userStore.currentUserId
  if (await tryToAdd(goods, scene)) return true
  if (!shopper || userStore.isLoggedIn || !(await ensureLoggedInAsync())) return false
  return userStore.currentUserId === shopper && tryToAdd(goods, scene)
}

async function tryToAdd(goods: AddedGoods, scene?: UserActionScene) {
  const close = showLoadingOverlay()
  try {
    await add(goods, scene)
    showToastMessage('成功加入购物袋')
    return true
  } catch (error) {
    if (error instanceof ApiError && Object.values(cartRefusals).includes(error.code))
      void showNotice(error.message, { title: '', confirmText: '我知道了' })
    else showToastMessage(messageOf(error))
    return false
  } finally {
    close()
  }
}
