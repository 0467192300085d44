import { observer } from 'mobx-react-lite'
import { type ReactNode, type RefObject, useCallback } from 'react'
import { type ShareOrderPost, shareOrderPost } from '~/api/posts/posts'
import { displayPreferences } from '~/stores/appearance/displayPreferences'
import { sendHomeRecommendAbEvent } from '~/stores/statistics'
import { Art } from '~/ui/art/Art'
import { ChipStrip } from '~/ui/input/strips/ChipStrip'
import { PagedItems } from '~/ui/list/paging/PagedItems'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { useShownList } from '~/ui/list/paging/useShownList'
import { blankPicture } from '~/ui/state/samples'
import { gridCardHeight, ShareOrderPostGridCard, ShareOrderPostListCard } from './PostCards'
import type { PostFeed } from './PostFeed'

interface PostFeedBarProps {
  feed: PostFeed
  reports?: boolean
}

interface PlaceProps {
  scroller: RefObject<HTMLElement | null>
  empty?: ReactNode
}

const grid = 1
const usesGrid = () => displayPreferences.shareCommentListStyle === grid

export const PostFeedBar = observer(function PostFeedBar({
  feed: { posts, categories, chooseCategory },
  reports,
}: PostFeedBarProps) {
  const titles = categories.map(({ title }) => ({ value: title, label: title }))
  return (
    <div className="flex items-center">
      <div className="min-w-0 flex-1">
        <ChipStrip
          ariaLabel="晒单分类"
          options={titles.length > 1 ? [{ value: '', label: '全部晒单' }, ...titles] : titles}
          value={posts.value}
          onChange={(title) => {
            if (reports) sendHomeRecommendAbEvent('cat_change')
            chooseCategory(title)
          }}
        />
      </div>
      {/* The categories fade out in front of the button. */}
      <div className="relative before:pointer-events-none before:absolute before:inset-y-0 before:right-full before:w-20 before:bg-linear-to-r before:from-white/0 before:to-white">
        <PostLayoutSwitch reports={reports} />
      </div>
    </div>
  )
})

export const PostFeedList = observer(function PostFeedList({ feed: { posts }, ...rest }: PostFeedBarProps & PlaceProps) {
  const current = useShownList(posts)
  return (
    <div className="flex flex-1 flex-col pt-8">
      <PostList key={current.value} list={current.list} {...rest} />
    </div>
  )
})

interface PostListProps extends PlaceProps {
  list: PagedQuery<ShareOrderPost>
  reports?: boolean
}

export const PostList = observer(function PostList({ list, scroller, reports, empty = <End text="暂无晒单" /> }: PostListProps) {
  const isGrid = usesGrid()
  const renderItem = useCallback(
    (post: ShareOrderPost) =>
      isGrid ? (
        <ShareOrderPostGridCard post={post} reports={reports} />
      ) : (
        <div className="pb-8">
          <ShareOrderPostListCard post={post} reports={reports} />
        </div>
      ),
    [isGrid, reports],
  )
  return (
    <PagedItems
      key={String(isGrid)}
      list={list}
      scroller={scroller}
      heightOf={isGrid ? gridCardHeight : undefined}
      gap={8}
      sample={sample}
      empty={empty}
      end={<End text="已无更多晒单" />}
    >
      {renderItem}
    </PagedItems>
  )
})

const sample = shareOrderPost({
  id: 'sample',
  title: '一行文字的标题',
  content: '两行文字那么长的晒单，说一说商品怎么样，发货快不快，包装好不好，满不满意。',
  created_at: '12-28',
  score: '5',
  nickname: '买家昵称',
  avatar: blankPicture,
  main_img: { image: blankPicture, width: 1, height: 1 },
  images: [1, 2, 3].map(() => ({ image: blankPicture })),
})

export const PostLayoutSwitch = observer(function PostLayoutSwitch({ reports }: { reports?: boolean }) {
  const isGrid = usesGrid()
  return (
    <button
      className="grid h-44 w-45 shrink-0 place-items-center active:*:opacity-50"
      aria-label={isGrid ? '改为列表' : '改为双列'}
      onClick={() => {
        if (reports) sendHomeRecommendAbEvent(isGrid ? 'layout_list' : 'layout_waterfall')
        displayPreferences.setShareCommentListStyle(isGrid ? 0 : grid)
      }}
    >
      <Art name={`comment_${isGrid ? 'grid' : 'list'}_icon`} className="size-22" />
    </button>
  )
})

const End = ({ text }: { text: string }) => (
  <p className="flex h-60 items-center justify-center gap-10 text-12 text-slate before:h-px before:w-60 before:bg-line after:h-px after:w-60 after:bg-line">
    {text}
  </p>
)
