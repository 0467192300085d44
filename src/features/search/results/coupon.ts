import { userSendCoupon } from '~/api/rewards/coupons'
import type { SearchCouponPopup } from '~/api/search/goods'
import { openActionLink } from '~/navigation/links'
import { popup } from '~/navigation/opener'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { ofEachUser } from '~/stores/kept/ofEachUser'
import { doneWithLoading } from '~/ui/feedback/feedback'
import type { SearchSession } from '../session/SearchSession'

/** Answers whether the picture was tapped. */
const showCoupon = popup<{ coupon: SearchCouponPopup; isReceived?: boolean }, boolean>(() => import('./CouponPopup'))

/** The searches in which a keyword's coupon was offered to the user, and the keywords whose coupon he has. */
const offersOfUser = ofEachUser(() => ({ offered: new Map<string, Set<SearchSession['search']>>(), received: new Set<string>() }))

/**
 * Offers the coupon of a keyword, hands it over, and leads to where it can be used. Who closes it may have done so by mistake: the next
 * search for the word offers it once more.
 */
export async function offerCoupon(coupon: SearchCouponPopup, search: SearchSession['search']) {
  const { keyword, scene } = search
  const { offered, received } = offersOfUser()
  const searches = offered.get(keyword) ?? new Set()
  if (!coupon.img || received.has(keyword) || searches.has(search) || searches.size > 1) return
  offered.set(keyword, searches.add(search))
  if (!(await showCoupon({ coupon }))) return
  const isReceived =
    (await ensureLoggedInAsync()) && (await doneWithLoading(() => userSendCoupon({ coupon_id: coupon.coupon_id })))
  if (!isReceived) return void searches.delete(search)
  // He may have signed in for it.
  offersOfUser().received.add(keyword)
  if (await showCoupon({ coupon, isReceived })) void openActionLink(coupon.action_dest_url || 'vo://mall/main', { scene })
}
