import { appEvents } from '~/api/client/events'
import { userSearchBlockSetSellerBlocked } from '~/api/lists/searchBlocks'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { reloadOrFail } from '~/stores/reloads'
import { followedSellers } from '~/stores/user/followedSellers'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { Query } from '~/ui/state/Query'
import { toggleFollowed } from './toggleFollowed'

const toBlock = {
  title: '屏蔽卖家',
  content: '屏蔽后该卖家商品不再出现在搜索结果中，可在设置中找回',
  confirmText: '确认屏蔽',
}
const toUnblock = { title: '解除屏蔽', content: '解除后该卖家将重新出现在搜索结果中', confirmText: '确认解除' }

/** If the user has to sign in for that, and has blocked the seller before, nothing more happens. */
export async function toggleBlocked(details: Query<{ relation?: SellerRelation }>) {
  if (!userStore.isLoggedIn) {
    if (!(await ensureLoggedInAsync())) return
    await withLoading(() => reloadOrFail(details.refresh))
    if (details.value?.relation?.isBlocked) return void showToastMessage('已屏蔽该卖家')
  }
  await details.value?.relation?.toggleBlocked()
}

export class SellerRelation {
  isBlocked: boolean

  constructor(
    readonly info: SellerInfo,
    /**
     * The ids by which the seller is blocked: those by which the page was opened. Following uses the id of their record instead.
     */
    private readonly ids = { seller_id: info.id, site_id: info.site_id },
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

  /** Open lists remove the goods of a blocked seller. */
  toggleBlocked = oneAtATime(async () => {
    const wasBlocked = this.isBlocked
    if (!(await showConfirmDialog({ ...(wasBlocked ? toUnblock : toBlock), backCloses: false }))) return
    const { org_seller_id, name, photo_url, logo } = this.info
    const { seller_id, site_id } = this.ids
    await withLoading(async () => {
      await userSearchBlockSetSellerBlocked(!wasBlocked, {
        seller_id,
        org_seller_id,
        site_id,
        name,
        // In the user's list of blocked sellers, shops show their logo.
        avatar: site_id === siteIds.rakuten ? logo || photo_url : photo_url || logo,
      })
      this.isBlocked = !wasBlocked
      showToastMessage(wasBlocked ? '已解除屏蔽' : '已屏蔽该卖家')
      appEvents.publish(wasBlocked ? 'unblocked' : 'blocked', { org_seller_id, site_id })
    })
  })
}
