import { showUserGuideOverlay } from '~/ui/guide/showUserGuideOverlay'
import type { PagePlaces } from './state/PagePlaces'

/** Explains the page to newcomers, one thing after another. */
export async function showGoodsPageGuides({ shippingFee, customerService, translate, share, bargain }: PagePlaces) {
  await showUserGuideOverlay('goodsDetailShippingFee', [shippingFee])
  await showUserGuideOverlay('goodsDetailCustomer', [customerService, translate])
  await showUserGuideOverlay('goodsDetailShare', [share])
  await showUserGuideOverlay('goodsDetailCheaper', [bargain])
}
