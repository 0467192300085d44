import { observer } from 'mobx-react-lite'
import { type ReactElement, useCallback } from 'react'
import type { SiteRemark } from '~/api/goods/remarks'
import { type ShareOrderPost, shareOrderPost } from '~/api/posts/posts'
import { ShareOrderPostListCard } from '~/features/posts/PostCards'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { ChipStrip } from '~/ui/input/strips/ChipStrip'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { useShownList } from '~/ui/list/paging/useShownList'
import { EmptyStateView, type StateAction } from '~/ui/state/EmptyStateView'
import type { GoodsReviewArgs } from '../openers'
import { GoodsReviews, type ReviewTab } from './GoodsReviews'
import { RemarkCard, sampleRemark, TranslationTool, useTranslated } from './RemarkCard'

const sources = [
  { value: 'inner', label: '澄岫评价' },
  { value: 'outer', label: '原站评价' },
] as const

export default observer(function GoodsReviewPage({ args }: LayerProps<GoodsReviewArgs>) {
  const reviews = usePageState(() => new GoodsReviews(args))
  const { source, inner, outer } = reviews
  return (
    <Page background="bg-ground">
      <TitleBar title="商品评价">
        <Tabs fullWidth ariaLabel="评价来源" options={sources} value={source} onChange={reviews.chooseSource} />
      </TitleBar>
      {source === 'inner'
        ? inner && <Posts tab={inner} reviews={reviews} />
        : outer && <Comments tab={outer} reviews={reviews} />}
    </Page>
  )
})

const renderPost = (post: ShareOrderPost) => (
  <div className="px-15 pb-9">
    <ShareOrderPostListCard post={post} />
  </div>
)
const samplePost = shareOrderPost({ ...sampleRemark, images: [], title: '一行文字的标题' })

const Posts = ({ tab, reviews }: { tab: ReviewTab<ShareOrderPost>; reviews: GoodsReviews }) => (
  <Reviews tab={tab} sample={samplePost} other={{ text: '看原站评价', act: () => reviews.chooseSource('outer') }}>
    {renderPost}
  </Reviews>
)

const Comments = observer(function Comments({ tab, reviews }: { tab: ReviewTab<SiteRemark>; reviews: GoodsReviews }) {
  const { isTranslated, toggleTranslation } = reviews
  useTranslated(tab.lists.list.items, isTranslated)
  const renderItem = useCallback(
    (remark: SiteRemark) => (
      <div className="px-15 pb-9">
        <div className="rounded-12 bg-white px-15">
          <RemarkCard remark={remark} isTranslated={isTranslated} />
        </div>
      </div>
    ),
    [isTranslated],
  )
  return (
    <>
      <Reviews tab={tab} sample={sampleRemark} other={{ text: '看澄岫评价', act: () => reviews.chooseSource('inner') }}>
        {renderItem}
      </Reviews>
      {tab.lists.list.items.length > 0 && <TranslationTool isOn={isTranslated} onClick={toggleTranslation} />}
    </>
  )
})

/** Reserves space for the number of reviews, which arrives later, so that the other filters don't move. */
const CountSpace = ({ children }: { children: string }) => (
  <span className="inline-block min-w-[3.5em] text-center">{children}</span>
)

interface ReviewsProps<Item extends { id: string }> {
  tab: ReviewTab<Item>
  sample: Item
  /** Leads from an empty list to the reviews from the other source. */
  other: StateAction
  children: (item: Item, index: number) => ReactElement
}

const Reviews = observer(function Reviews<Item extends { id: string }>({ tab, sample, other, children }: ReviewsProps<Item>) {
  const current = useShownList(tab.lists)
  const options = tab.options.map(({ value, label }) => ({ value, label: <CountSpace>{label}</CountSpace> }))
  return (
    <>
      <div className="bg-white pb-4">
        <ChipStrip ariaLabel="筛选" options={options} value={tab.lists.value} onChange={tab.choose} />
      </div>
      <PagedList
        key={current.value}
        list={current.list}
        sample={sample}
        header={<i className="h-9 shrink-0" />}
        empty={<EmptyStateView text={'（。・＿・。）\n暂无晒单'} action={other} />}
        end="已经到底啦"
      >
        {children}
      </PagedList>
    </>
  )
})
