import { dialog } from '~/navigation/opener'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import type { Checkout } from '../Checkout'
import type { AbandonedCoupon } from './AbandonCouponDialog'

const showAbandonCouponDialog = dialog<AbandonedCoupon, boolean>(() => import('./AbandonCouponDialog'))

/** Asks a user who leaves the checkout whether he gives up his coupon, or used goods that may soon be sold. If he loses nothing, he isn't asked. */
export function confirmLeaving({ preview, isOrderedNow, newcomerUntil }: Checkout) {
  const { user_profile, coupon_info, goods_list = [] } = preview ?? {}
  if (!isOrderedNow) return true
  if (newcomerUntil && user_profile?.coupon_info)
    return showAbandonCouponDialog({ coupon: user_profile.coupon_info, until: newcomerUntil })
  if (coupon_info?.coupon_info) return showAbandonCouponDialog({ coupon: coupon_info.coupon_info })
  if (goods_list.every(({ goods }) => goods?.is_new)) return true
  return showConfirmDialog({ title: '提示', content: '二手商品库存通常仅有1件，确定要放弃么？' })
}
