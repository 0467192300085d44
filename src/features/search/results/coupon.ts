import { userSendCoupon } from '~/api/rewards/coupons'
import type { SearchCouponPopup } from '~/api/search/goods'
import type { Layer } from '~/navigation/layers'
import { openActionLink } from '~/navigation/links'
import { popup } from '~/navigation/opener'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { perUser } from '~/stores/storage/perUser'
import { sendWithLoading } from '~/ui/feedback/feedback'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { loadPictures } from '~/ui/picture/loadPictures'
import type { SearchSession } from '../session/SearchSession'

/** Returns whether the user has tapped the picture. */
const showCoupon = popup<{ coupon: SearchCouponPopup; isReceived?: boolean }, boolean>(() => import('./CouponPopup'))

const settledKeywords = perUser(() => new Set<string>())

interface ResultsPage {
  session: Pick<SearchSession, 'request'>
  showsResults: boolean
  readonly offeredCoupons: Set<string>
}

/** Offers the coupon of a search. A tap claims it. */
export async function offerCoupon(coupon: SearchCouponPopup, page: ResultsPage, layer?: Layer) {
  const { keyword, scene } = page.session.request
  if (!(await showOffer(coupon, page, layer))) return
  const outcome = await receive(coupon)
  if (outcome === 'notSignedIn' || outcome === 'lost') return void page.offeredCoupons.delete(keyword)
  // The coupon isn't offered again after it was taken or refused. The user may have signed in for it, so their own list is
  // marked.
  settledKeywords().add(keyword)
  if (outcome === 'refused') return
  const isTapped = await showCoupon({ coupon, isReceived: true })
  if (isTapped) void openActionLink(coupon.action_dest_url || 'vo://mall/main', { scene })
}

/** Returns whether the user has tapped the coupon. Each page offers it once, and only above the results of its search. */
async function showOffer(coupon: SearchCouponPopup, page: ResultsPage, layer?: Layer) {
  const { request } = page.session
  const isKnown = () => page.offeredCoupons.has(request.keyword) || settledKeywords().has(request.keyword)
  if (!coupon.img || isKnown()) return false
  const show = async () => {
    if (isKnown()) return false
    page.offeredCoupons.add(request.keyword)
    return showCoupon({ coupon })
  }
  const isPast = () => !page.showsResults || page.session.request !== request
  const load = () => Promise.all([showCoupon.load(), loadPictures(coupon.img), loadPictures(coupon.img_success).catch(() => {})])
  return queuePopup(show, { page: layer, load, isPast })
}

async function receive({ coupon_id }: SearchCouponPopup) {
  if (!(await ensureLoggedInAsync())) return 'notSignedIn'
  return sendWithLoading(() => userSendCoupon({ coupon_id }))
}
