import { when } from 'mobx'
import { showUserGuideOverlay } from '~/ui/guide/showUserGuideOverlay'
import type { GoodsDetailPageState } from './state/GoodsDetailPageState'

/** Explains the goods page to newcomers, with one guide after another. */
export async function showGoodsPageGuides({ places, parts }: GoodsDetailPageState) {
  const { shippingFee, customerService, translate, share, bargain } = places
  await showUserGuideOverlay('goodsDetailShippingFee', [shippingFee])
  await showUserGuideOverlay('goodsDetailCustomer', [customerService, translate])
  await showUserGuideOverlay('goodsDetailShare', [share])
  // The button 还价 is drawn once the back end has said that the seller bargains. That may be long after the goods shows.
  await when(() => parts.supportsCheaper)
  await new Promise(requestAnimationFrame)
  await showUserGuideOverlay('goodsDetailCheaper', [bargain])
}
