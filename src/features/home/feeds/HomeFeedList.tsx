import { observer } from 'mobx-react-lite'
import { type RefObject, useDeferredValue, useLayoutEffect, useRef } from 'react'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { PostFeedBar, PostFeedList } from '~/features/posts/PostFeedList'
import { RecommendedGoods } from '~/features/recommended/RecommendedGoods'
import { sendHomeRecommendAbEvent } from '~/stores/statistics'
import { SiteTabBar } from '~/ui/input/strips/SiteTabBar'
import type { PagedQueries } from '~/ui/list/paging/PagedQueries'
import { useShownList } from '~/ui/list/paging/useShownList'
import { type HomeFeeds, type HomeFeedTab, homeScene } from './HomeFeeds'

export { HomeFeeds } from './HomeFeeds'

interface HomeFeedListProps {
  feeds: HomeFeeds
  scroller: RefObject<HTMLElement | null>
}

/** The tabs stay at the top, and there is always enough space to scroll them there. */
export const HomeFeedList = observer(function HomeFeedList({ feeds, scroller }: HomeFeedListProps) {
  const { posts, goods } = feeds
  // The tabs change at once, and the list follows a moment later.
  const tab = useDeferredValue(feeds.tab)
  const section = useStartOf(
    useDeferredValue(`${feeds.tab} ${feeds.tab === 'everyoneBuy' ? goods?.value : posts.posts.value}`),
    scroller,
  )
  return (
    <section ref={section} className="flex min-h-[100cqh] shrink-0 flex-col bg-ground">
      {/* The header sticks 10 pixels under the page's bar, which hides its round upper corners. */}
      <header className="-top-10 sticky z-3 shrink-0 overflow-clip rounded-16 bg-white pb-7 shadow-soft">
        <FeedTabs feeds={feeds} />
        {tab === 'everyoneBuy' && goods ? (
          <SiteTabBar siteId={goods.value} onChange={goods.choose} />
        ) : (
          <PostFeedBar feed={posts} reports />
        )}
      </header>
      {tab === 'everyoneBuy' && goods ? (
        <GoodsFeed goods={goods} scroller={scroller} />
      ) : (
        <PostFeedList feed={posts} scroller={scroller} reports />
      )}
    </section>
  )
})

/** If another list shows while the tabs are at the top, scrolls to its start. */
function useStartOf(list: string, scroller: RefObject<HTMLElement | null>) {
  const section = useRef<HTMLElement>(null)
  const lastList = useRef(list)
  useLayoutEffect(() => {
    if (lastList.current === list || !section.current || !scroller.current) return
    lastList.current = list
    scroller.current.scrollTop += Math.min(
      0,
      section.current.getBoundingClientRect().top - scroller.current.getBoundingClientRect().top,
    )
  }, [list, scroller])
  return section
}

const labels: [HomeFeedTab, string][] = [
  ['everyoneBuy', '大家都在买'],
  ['buyerShow', '买家晒单'],
]

const FeedTabs = observer(function FeedTabs({ feeds }: { feeds: HomeFeeds }) {
  return (
    <div className="flex px-5">
      {labels.map(([tab, label]) => (
        <button
          key={tab}
          className="relative h-44 flex-1 text-15 text-slate transition-colors after:absolute after:bottom-4 after:left-1/2 after:h-3 after:w-20 after:-translate-x-1/2 after:scale-x-0 after:rounded-full after:bg-ink after:transition-transform aria-pressed:font-semibold aria-pressed:text-ink aria-pressed:after:scale-x-100"
          aria-pressed={tab === feeds.tab}
          onClick={() => feeds.chooseTab(tab)}
        >
          {label}
        </button>
      ))}
    </div>
  )
})

const reportOpened = () => sendHomeRecommendAbEvent('goods_open')

const GoodsFeed = observer(function GoodsFeed({
  goods,
  scroller,
}: {
  goods: PagedQueries<RecommendGoodsItem>
  scroller: RefObject<HTMLElement | null>
}) {
  const current = useShownList(goods)
  return (
    <div className="flex flex-1 flex-col pt-8">
      <RecommendedGoods key={current.value} list={current.list} scroller={scroller} scene={homeScene} onOpen={reportOpened} />
    </div>
  )
})
