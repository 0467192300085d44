import { collectCancelCollect, collectCollect } from '~/api/lists/collect'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { followedSellers } from '~/stores/user/followedSellers'
import { withLoading } from '~/ui/feedback/feedback'

/** Follows a seller, or no longer. Whoever signs in for it follows them, maybe since earlier. Every page that shows this seller says so. */
export async function toggleFollowed(seller: SellerInfo) {
  const { id } = seller
  const wasFollowed = followedSellers.has(seller)
  if (!id || !(await ensureLoggedInAsync())) return
  await withLoading(async () => {
    await (wasFollowed ? collectCancelCollect({ type: 2, values: [id] }) : collectCollect({ type: 2, value: id }))
    followedSellers.change(id, !wasFollowed)
  })
}
