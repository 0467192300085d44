import { collectCancelCollect, collectCollect, favouriteTypes } from '~/api/lists/collect'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { followedSellers } from '~/stores/user/followedSellers'
import { withLoading } from '~/ui/feedback/feedback'

/** If the user signs in for this and follows the seller already, that stays. All pages that show the seller are updated. */
export async function toggleFollowed(seller: SellerInfo) {
  const { id } = seller
  const wasFollowed = followedSellers.has(seller)
  if (!id || !(await ensureLoggedInAsync())) return
  await withLoading(async () => {
    const type = favouriteTypes.shop
    await (wasFollowed ? collectCancelCollect({ type, values: [id] }) : collectCollect({ type, value: id }))
    followedSellers.change(id, !wasFollowed)
  })
}
