import { collectCancelCollect, collectCollect } from '~/api/lists/collect'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { ensureLoggedIn } from '~/features/signin/guard'
import { followedSellers } from '~/stores/user/followedSellers'
import { withLoading } from '~/ui/feedback/feedback'

/** Follows a seller, or no longer. Every page that shows this seller says so. */
export async function toggleFollowed(seller: SellerInfo) {
  const { id } = seller
  if (!id || !ensureLoggedIn()) return
  await withLoading(async () => {
    const wasFollowed = followedSellers.has(seller)
    await (wasFollowed ? collectCancelCollect({ type: 2, values: [id] }) : collectCollect({ type: 2, value: id }))
    followedSellers.change(id, !wasFollowed)
  })
}
