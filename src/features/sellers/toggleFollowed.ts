import { favouriteTypes } from '~/api/lists/collect'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { setFavourite } from '~/features/favourites/setFavourite'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { followedSellers } from '~/stores/user/followedSellers'

/** If the user signs in for this and follows the seller already, that stays. All pages that show the seller are updated. */
export async function toggleFollowed(seller: SellerInfo) {
  const { id } = seller
  const wasFollowed = followedSellers.has(seller)
  if (!id || !(await ensureLoggedInAsync())) return
  await setFavourite(favouriteTypes.shop, id, !wasFollowed, (isFollowed) => followedSellers.change(id, isFollowed))
}
