import { makeAutoObservable, observableRef } from 'mobx'
import { pageGetIndexRecommendListV1, type RecommendGoodsItem } from '~/api/pages'
import { PostFeed } from '~/features/posts/PostFeed'
import { appEvents } from '~/stores/events'
import { sendHomeRecommendAbEvent, userActionSceneName } from '~/stores/statistics'
import { Paged } from '~/ui/list/Paged'
import { PagedChoice } from '~/ui/list/PagedChoice'

/** What everyone is buying, and what buyers show. */
export type HomeFeedTab = 'everyoneBuy' | 'buyerShow'

/** The two feeds below the cards. Each keeps what it has while the other one shows. They live as long as the app. */
export class HomeFeeds {
  tab: HomeFeedTab = 'buyerShow'
  readonly posts = new PostFeed()
  /** The recommended goods of each site, from when they are first looked at. */
  goods?: PagedChoice<RecommendGoodsItem>

  constructor() {
    makeAutoObservable(this, { posts: false, goods: observableRef }, { autoBind: true })
    appEvents.subscribe('blocked', this.hide)
    void sendHomeRecommendAbEvent('tab_default_show_posts')
  }

  show(tab: HomeFeedTab) {
    this.tab = tab
    if (tab === 'everyoneBuy') this.goods ??= new PagedChoice('2', recommendedGoods)
    void sendHomeRecommendAbEvent(tab === 'everyoneBuy' ? 'tab_change_goods' : 'tab_change_posts')
  }

  private hide(blocked: unknown) {
    const common = Object.entries(blocked as Partial<RecommendGoodsItem>) as [keyof RecommendGoodsItem, string][]
    this.goods?.remove((goods) => common.every(([name, value]) => goods[name] === value))
  }

  async refresh() {
    await Promise.all([this.posts.refresh(), this.goods?.refresh()])
  }
}

const pay_src = userActionSceneName({ kind: 'homeRecommend' })

const recommendedGoods = (siteId: string) =>
  new Paged<RecommendGoodsItem>(
    async (mark?: number) => {
      const { list, mtime } = await pageGetIndexRecommendListV1(siteId, { mtime: mark, pay_src })
      return { items: list, next: list.length ? mtime : undefined }
    },
    ({ pid }) => pid,
  )
