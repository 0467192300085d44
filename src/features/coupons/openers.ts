import type { CouponOffer, UserCoupon } from '~/api/rewards/userCoupon'
import { sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

export const openMyCouponsPage = userPage(() => import('./MyCouponsPage'))

export interface CouponChoice {
  /** The coupons that the payment offers now, and the one that it uses. The sheet follows changes of this. */
  readOffer: () => CouponOffer | undefined
  /**
   * Called after each tap with the chosen coupon, or with nothing if none is to be used. Once it resolves, `readOffer` returns
   * the result.
   */
  onChoose: (coupon?: UserCoupon) => unknown
}
export const showCouponPickerSheet = sheet<CouponChoice>(() => import('./CouponPickerSheet'))
