import { userSearchBlockSetSellerBlocked } from '~/api/lists/searchBlocks'
import { appEvents } from '~/api/road/events'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { followedSellers } from '~/stores/user/followedSellers'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { Loaded } from '~/ui/state/Loaded'
import { reloadAsked } from '~/ui/state/reloads'
import { toggleFollowed } from './toggleFollowed'

const toBlock = {
  title: '屏蔽卖家',
  content: '屏蔽后该卖家商品不再出现在搜索结果中，可在设置中找回',
  confirmText: '确认屏蔽',
}
const toUnblock = { title: '解除屏蔽', content: '解除后该卖家将重新出现在搜索结果中', confirmText: '确认解除' }

/**
 * Blocks the seller of a page, or lets him back in. Whoever signs in for that may have blocked him before, and then has what he wanted.
 */
export async function toggleBlocked(known: Loaded<{ ties?: SellerTies }>) {
  if (!userStore.isLoggedIn) {
    if (!(await ensureLoggedInAsync())) return
    await withLoading(() => reloadAsked(known.refresh))
    if (known.value?.ties?.isBlocked) return void showToastMessage('已屏蔽该卖家')
  }
  await known.value?.ties?.toggleBlocked()
}

/** What a seller is to the user: one whom they follow, or one whose goods they don't want to find. Pages of sellers and shops share it. */
export class SellerTies {
  isBlocked: boolean

  constructor(
    readonly info: SellerInfo,
    /** How the page was asked to open him, which is how a seller is blocked. Whoever follows him does so by the id of his record. */
    private readonly place = { seller_id: info.id, site_id: info.site_id },
  ) {
    this.isBlocked = info.is_blocked_by_user
    makeState(this)
  }

  get canBeBlocked() {
    return this.info.show_block_seller
  }

  get isFollowed() {
    return followedSellers.has(this.info)
  }

  toggleFollowed() {
    return toggleFollowed(this.info)
  }

  /** Asks first, and once however often the button is pressed. Lists that are open elsewhere lose the goods of a seller who is blocked. */
  toggleBlocked = oneAtATime(async () => {
    const wasBlocked = this.isBlocked
    if (!(await showConfirmDialog({ ...(wasBlocked ? toUnblock : toBlock), backCloses: false }))) return
    const { org_seller_id, name, photo_url, logo } = this.info
    const { seller_id, site_id } = this.place
    await withLoading(async () => {
      await userSearchBlockSetSellerBlocked(!wasBlocked, {
        seller_id,
        org_seller_id,
        site_id,
        name,
        // The blocked sellers of a user show shops by their sign.
        avatar: site_id === siteIds.rakuten ? logo || photo_url : photo_url || logo,
      })
      this.isBlocked = !wasBlocked
      showToastMessage(wasBlocked ? '已解除屏蔽' : '已屏蔽该卖家')
      appEvents.publish(wasBlocked ? 'unblocked' : 'blocked', { org_seller_id, site_id })
    })
  })
}
