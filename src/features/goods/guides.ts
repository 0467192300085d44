import { when } from 'mobx'
import { showUserGuideOverlay } from '~/ui/guide/showUserGuideOverlay'
import type { GoodsDetailPageState } from './state/GoodsDetailPageState'

export async function showGoodsPageGuides({ places, parts }: GoodsDetailPageState) {
  const { shippingFee, customerService, translate, share, bargain } = places
  await showUserGuideOverlay('goodsDetailShippingFee', [shippingFee])
  await showUserGuideOverlay('goodsDetailCustomer', [customerService, translate])
  await showUserGuideOverlay('goodsDetailShare', [share])
  // 还价 appears once the back end has said that the seller bargains, which may be long after the item.
  await when(() => parts.supportsCheaper)
  await new Promise(requestAnimationFrame)
  await showUserGuideOverlay('goodsDetailCheaper', [bargain])
}
