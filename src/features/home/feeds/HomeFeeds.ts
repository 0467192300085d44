import { reaction } from 'mobx'
import type { RecommendGoodsItem } from '~/api/content/pages'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { PostFeed } from '~/features/posts/PostFeed'
import { recommendationsOf } from '~/features/recommended/RecommendedGoods'
import { sendHomeRecommendAbEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { onBlocked } from '~/ui/goods/menu/blocked'
import { PagedChoice } from '~/ui/list/paging/PagedChoice'

/** What everyone is buying, and what buyers show. */
export type HomeFeedTab = 'everyoneBuy' | 'buyerShow'

export const homeScene = { kind: 'homeRecommend' } as const

/** The two feeds below the cards. Each keeps what it has while the other one shows. They live as long as the app. */
export class HomeFeeds {
  tab: HomeFeedTab = 'buyerShow'
  readonly posts = new PostFeed()
  /** The recommended goods of each site, from when they are first looked at. */
  goods?: PagedChoice<RecommendGoodsItem>

  constructor() {
    makeState(this)
    onBlocked((isBlocked) => this.goods?.remove(isBlocked))
    // Whoever signs in may have blocked some of the goods long ago.
    reaction(
      () => userStore.currentUserId,
      () => this.goods?.list.catchUp(),
    )
    void sendHomeRecommendAbEvent('tab_default_show_posts')
  }

  /** A feed without anything in it looks again each time that its tab is tapped, and posts without categories look for those. */
  show(tab: HomeFeedTab) {
    this.tab = tab
    if (tab === 'everyoneBuy') this.goods ??= new PagedChoice(siteIds.amazon, (siteId) => recommendationsOf(siteId, homeScene))
    else this.posts.findCategories()
    const { list } = (tab === 'everyoneBuy' && this.goods) || this.posts.posts
    if (!list.items.length && !list.isLoading) void list.refresh()
    void sendHomeRecommendAbEvent(tab === 'everyoneBuy' ? 'tab_change_goods' : 'tab_change_posts')
  }

  async refresh() {
    await Promise.all([this.posts.refresh(), this.goods?.list.refresh()])
  }
}
