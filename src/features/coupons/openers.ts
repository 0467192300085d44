import type { CouponsOffered, UserCoupon } from '~/api/rewards/userCoupon'
import { sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

export const openMyCouponsPage = userPage(() => import('./MyCouponsPage'))

export interface CouponChoice {
  /** What the payment offers at present, and which one it uses. It is followed while the sheet is open. */
  offered: () => CouponsOffered | undefined
  /** Told after each tap. Nothing means that no coupon is to be used. Once its promise is kept, `offered` says what came of it. */
  onChoose: (coupon?: UserCoupon) => unknown
}
/** Lets the user choose the coupon of a payment. */
export const showCouponPickerSheet = sheet<CouponChoice>(() => import('./CouponPickerSheet'))
