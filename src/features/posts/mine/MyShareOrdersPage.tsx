import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { shareOrderTabs } from '~/api/posts/codes'
import type { ShareOrderApplication } from '~/api/posts/offsitePosts'
import { type MyReview, myReview, reviewStatus } from '~/api/posts/reviews'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TabPages } from '~/ui/layout/TabPages'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { blankPicture } from '~/ui/state/samples'
import { noShareOrders, OffsiteShareOrderCard, sampleShareOrder } from '../offsite/OffsiteShareOrderCard'
import type { ShareOrderTab } from '../openers'
import { MyReviewCard } from './MyReviewCard'
import { MyShareOrders } from './MyShareOrders'

const tabs = [
  { value: 'inner', label: '站内晒单' },
  { value: 'outer', label: '站外晒单' },
] as const
const tabNames = tabs.map(({ value }) => value)

export default observer(function MyShareOrdersPage({ tab = 'inner', layer }: LayerProps<{ tab?: ShareOrderTab }>) {
  const mine = usePageState(() => new MyShareOrders(tab))
  useEffect(() => void mine.askForProfile(layer), [mine, layer])
  useLink(`vo://mall/share/mine?type=${shareOrderTabs[mine.tab]}`)
  return (
    <Page background="bg-ground">
      <TitleBar title="我的晒单">
        <Tabs options={tabs} value={mine.tab} onChange={mine.chooseTab} ariaLabel="晒单" fullWidth />
      </TitleBar>
      <TabPages tabs={tabNames} value={mine.tab} onChange={mine.chooseTab}>
        {(name) =>
          name === 'inner' ? (
            <PagedList list={mine.inner} sample={sampleReview} empty={noShareOrders}>
              {renderReview}
            </PagedList>
          ) : (
            <PagedList list={mine.outer} sample={sampleShareOrder} empty={noShareOrders}>
              {renderPost}
            </PagedList>
          )
        }
      </TabPages>
    </Page>
  )
})

const renderReview = (review: MyReview) => <MyReviewCard review={review} />
const renderPost = (post: ShareOrderApplication) => <OffsiteShareOrderCard post={post} marks />

const photos = [1, 2, 3].map(() => ({ image: blankPicture }))
const sampleReview = myReview({
  score: '5',
  status: reviewStatus.published,
  posts: { title: '一行文字的标题', content: '两行文字那么长的晒单，说一说商品怎么样，发货快不快，包装好不好。', images: photos },
})
