import { reaction } from 'mobx'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { PostFeed } from '~/features/posts/PostFeed'
import { recommendationsOf } from '~/features/recommended/RecommendedGoods'
import { sendHomeRecommendAbEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { PagedQueries } from '~/ui/list/paging/PagedQueries'

export type HomeFeedTab = 'everyoneBuy' | 'buyerShow'

export const homeScene = { kind: 'homeRecommend' } as const

export class HomeFeeds {
  tab: HomeFeedTab = 'buyerShow'
  readonly posts = new PostFeed()
  /** Loaded when the user first looks at them. */
  goods?: PagedQueries<RecommendGoodsItem>

  constructor() {
    makeState(this)
    watchBlocks((isBlocked) => this.goods?.remove(isBlocked))
    // The user who has just signed in may have blocked some of the goods before.
    reaction(
      () => userStore.currentUserId,
      () => this.goods?.list.catchUp(),
    )
    void sendHomeRecommendAbEvent('tab_default_show_posts')
  }

  /** An empty feed is loaded again, and so are the categories of posts if they are missing. */
  chooseTab(tab: HomeFeedTab) {
    this.tab = tab
    if (tab === 'everyoneBuy') this.goods ??= new PagedQueries(siteIds.amazon, (siteId) => recommendationsOf(siteId, homeScene))
    else void this.posts.loadCategories()
    const { list } = (tab === 'everyoneBuy' && this.goods) || this.posts.posts
    if (!list.items.length && !list.isLoading) void list.refresh()
    void sendHomeRecommendAbEvent(tab === 'everyoneBuy' ? 'tab_change_goods' : 'tab_change_posts')
  }

  async refresh() {
    await Promise.all([this.posts.refresh(), this.goods?.list.refresh()])
  }
}
