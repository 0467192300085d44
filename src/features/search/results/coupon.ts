import { userSendCoupon } from '~/api/rewards/coupons'
import type { SearchCouponPopup } from '~/api/search/goods'
import { openActionLink } from '~/navigation/links'
import { popup } from '~/navigation/opener'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { withLoading } from '~/ui/feedback/feedback'
import type { WantedSearch } from '../session/SearchResults'

/** Answers whether the picture was tapped. */
const showCoupon = popup<{ coupon: SearchCouponPopup; isReceived?: boolean }, boolean>(() => import('./CouponPopup'))

/** Each keyword offers its coupon once, unless the user wanted it and didn't get it. */
const offered = new Set<string>()

/** Offers the coupon of a keyword, hands it over, and leads to where it can be used. */
export async function offerCoupon(coupon: SearchCouponPopup, { keyword, scene }: WantedSearch) {
  if (!coupon.img || offered.has(keyword)) return
  offered.add(keyword)
  if (!(await showCoupon({ coupon }))) return
  const isReceived = (await ensureLoggedInAsync()) && (await withLoading(() => receive(coupon)))
  if (!isReceived) return void offered.delete(keyword)
  if (await showCoupon({ coupon, isReceived })) void openActionLink(coupon.action_dest_url || 'vo://mall/main', { scene })
}

async function receive({ coupon_id }: SearchCouponPopup) {
  await userSendCoupon({ coupon_id })
  return true
}
