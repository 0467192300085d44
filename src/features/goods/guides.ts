import { when } from 'mobx'
import { showUserGuideOverlay } from '~/ui/guide/showUserGuideOverlay'
import type { GoodsDetailPageState } from './state/GoodsDetailPageState'

/** Explains the page to newcomers, one thing after another. */
export async function showGoodsPageGuides({ places, parts }: GoodsDetailPageState) {
  const { shippingFee, customerService, translate, share, bargain } = places
  await showUserGuideOverlay('goodsDetailShippingFee', [shippingFee])
  await showUserGuideOverlay('goodsDetailCustomer', [customerService, translate])
  await showUserGuideOverlay('goodsDetailShare', [share])
  // The button for it is drawn once the seller's side has answered, which may be long after the goods.
  await when(() => parts.supportsCheaper)
  await new Promise(requestAnimationFrame)
  await showUserGuideOverlay('goodsDetailCheaper', [bargain])
}
