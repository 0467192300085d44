import { type AddedGoods, cartRefusals, cartUserAddCart } from '~/api/checkout/cart'
import { ApiError, mayHaveArrived } from '~/api/road/request'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { cartCount } from '~/stores/user/counts'
import { userStore } from '~/stores/user/user'
import { messageOf, showLoadingOverlay, showToastMessage } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'

/** Puts goods there. Where no answer came back, the number of pieces in the cart tells whether they arrived. */
async function add(goods: AddedGoods, scene?: UserActionScene) {
  const before = cartCount.value
  try {
    await cartUserAddCart(goods, scene && userActionSceneName(scene))
    cartCount.refresh().catch(() => {})
  } catch (error) {
    if (!mayHaveArrived(error)) throw error
    await cartCount.refresh().catch(() => {})
    if (before === undefined || cartCount.value !== before + goods.count) throw error
  }
}

/**
 * Puts goods into the cart of whoever is signed in, and tells the user how that went. Answers whether they are there. Whose session
 * has ended signs in again, and need not choose all anew.
 */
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
