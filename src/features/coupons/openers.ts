import type { UserCoupon } from '~/api/userCoupon'
import { userPage } from '~/features/signin/guard'
import { sheet } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openMyCouponsPage = userPage(coming('我的优惠券'))

export type FavouritesTab = 'goods' | 'shop' | 'auction'
/** Starts on the goods. */
export const openFavouritesPage = userPage<{ tab?: FavouritesTab }>(coming('我的收藏'))

export const openBrowsingHistoryPage = userPage(coming('我的足迹'))

interface CouponChoice {
  /** The one in use. */
  chosen?: UserCoupon
  available: UserCoupon[]
  unavailable: UserCoupon[]
  /** Told after each tap, while the sheet stays open. Nothing means that no coupon is to be used. */
  onChoose: (coupon?: UserCoupon) => unknown
}
/** Lets the user choose the coupon of a payment. */
export const showCouponPickerSheet = sheet<CouponChoice>(coming('选择优惠券'))
