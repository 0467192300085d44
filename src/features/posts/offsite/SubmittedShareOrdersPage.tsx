import { observer } from 'mobx-react-lite'
import type { ShareOrderApplication } from '~/api/posts/offsitePosts'
import { ownPostsOnPage } from '~/api/posts/reviews'
import { usePageState } from '~/navigation/LayersView'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { noShareOrders, OffsiteShareOrderCard, sampleShareOrder } from './OffsiteShareOrderCard'
import { offsiteShareOrders } from './offsiteShareOrders'

export default observer(function SubmittedShareOrdersPage() {
  const posts = usePageState(() => offsiteShareOrders(ownPostsOnPage))
  return (
    <Page background="bg-ground">
      <TitleBar title="我的晒单" />
      <PagedList list={posts} sample={sampleShareOrder} empty={noShareOrders}>
        {renderItem}
      </PagedList>
    </Page>
  )
})

const renderItem = (post: ShareOrderApplication) => <OffsiteShareOrderCard post={post} />
