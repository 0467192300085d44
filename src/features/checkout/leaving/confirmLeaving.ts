import { dialog } from '~/navigation/opener'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import type { Checkout } from '../Checkout'
import AbandonCouponDialog, { type AbandonedCoupon } from './AbandonCouponDialog'

// Its code comes with the checkout, so that a user can also leave offline.
const showAbandonCouponDialog = dialog<AbandonedCoupon, boolean>(async () => ({ default: AbandonCouponDialog }))

/**
 * Asks users who leave the checkout whether they give up a coupon, or a used item that may soon be sold. Pressing the back button
 * again confirms that.
 */
export function confirmLeaving({ preview, kind, newcomerUntil }: Checkout) {
  const { user_profile, coupon_info, goods_list = [] } = preview ?? {}
  console.debug('[CheckoutPage] onPopInvoked: false')
  if (!kind.isOrderedNow) return true
  if (newcomerUntil && user_profile?.coupon_info)
    return showAbandonCouponDialog({ coupon: user_profile.coupon_info, until: newcomerUntil })
  if (coupon_info?.coupon_info) return showAbandonCouponDialog({ coupon: coupon_info.coupon_info })
  if (goods_list.every(({ goods }) => goods?.is_new)) return true
  return showConfirmDialog({ title: '提示', content: '二手商品库存通常仅有1件，确定要放弃么？', backConfirms: true })
}
