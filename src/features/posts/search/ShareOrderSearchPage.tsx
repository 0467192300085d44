import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { usePageState } from '~/navigation/LayersView'
import { Art } from '~/ui/art/Art'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { SearchField } from '~/ui/search/SearchField'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { PostFeed, type PostFilter } from '../PostFeed'
import { PostFeedBar, PostFeedList } from '../PostFeedList'

export default observer(function ShareOrderSearchPage({ keyword = '', category }: PostFilter) {
  const feed = usePageState(() => new PostFeed({ keyword, category }))
  const scroller = useRef<HTMLDivElement>(null)
  return (
    <Page background="bg-ground">
      {/* The logo replaces the title, so screen readers get the name of the page. */}
      <TitleBar title={<Art name="home_logo" label="全部晒单" className="mx-auto h-25 w-auto" />}>
        <div className="flex px-15 pt-2 pb-4">
          <SearchField input={feed.input} hint="搜索澄岫晒单" onSearch={feed.search} />
        </div>
        <div className="pb-4">
          <PostFeedBar feed={feed} />
        </div>
      </TitleBar>
      <Scroller ref={scroller} list={feed.posts.list} onRefresh={feed.refresh}>
        <PostFeedList
          feed={feed}
          scroller={scroller}
          empty={
            <EmptyStateView picture="error_apply_goods" text="暂无晒单" action={{ text: '查看全部晒单', act: feed.showAll }} />
          }
        />
      </Scroller>
    </Page>
  )
})
