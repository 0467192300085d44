import { Ellipsis } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { jsonToDouble } from '~/api/client/read'
import { ApiError } from '~/api/client/request'
import { type PostDetail, postDetail, postGetPostsDetail, postGone } from '~/api/posts/posts'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { usePageState } from '~/navigation/LayersView'
import { showActionSheet } from '~/ui/input/pickers/openers'
import { Page } from '~/ui/layout/Page'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { Avatar } from '~/ui/picture/Avatar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { Stars } from '~/ui/text/tags/Stars'
import { Tag } from '~/ui/text/tags/Tag'
import { VipBadge } from '~/ui/vip/VipBadge'
import { openAllShareOrdersPage } from '../openers'
import { postsLike } from '../PostFeed'
import { PostLayoutSwitch, PostList } from '../PostFeedList'
import { PostPictures } from './PostPictures'
import { PostStory } from './PostStory'

export default observer(function ShareOrderPostDetailPage({ post_id }: { post_id: string }) {
  const detail = usePageState(() => new Query(() => fetchPost(post_id)))
  return (
    <Page background="bg-ground">
      <TitleBar
        title="晒单"
        actions={
          <TitleBarButton ariaLabel="更多" onClick={() => report(post_id)}>
            <Ellipsis size={22} strokeWidth={1.75} />
          </TitleBarButton>
        }
      />
      <QueryView query={detail} skeleton={<PageSkeleton />}>
        {(detail) => (detail ? <Post post_id={post_id} detail={detail} /> : <MissingPost />)}
      </QueryView>
    </Page>
  )
})

const MissingPost = () => (
  <EmptyStateView
    picture="gone"
    text="晒单不存在或已删除"
    action={{ text: '看看其他晒单', act: () => openAllShareOrdersPage() }}
  />
)

const fetchPost = (post_id: string) =>
  postGetPostsDetail({ post_id }).catch((error) => {
    if (error instanceof ApiError && error.code === postGone) return null
    throw error
  })

async function report(post_id: string) {
  if ((await showActionSheet('举报')) !== 0) return
  openOwnWebPage('/Customer/index', { lang: 'zh_CN', order_sn: post_id })
}

function Post({ post_id, detail }: { post_id: string; detail: PostDetail }) {
  const { posts_info: post } = detail
  const similarPosts = usePageState(() => postsLike(post_id, post))
  const scroller = useRef<HTMLDivElement>(null)
  const hasPictures = post.images.length > 0
  return (
    <Scroller ref={scroller}>
      <Author {...detail} />
      {hasPictures && <PostPictures images={post.images} />}
      <PostStory post={post} className={hasPictures ? '-mt-16!' : ''} />
      <header className="flex items-center justify-between pt-8 pl-15">
        <h2 className="font-semibold text-16">推荐体验晒单</h2>
        <PostLayoutSwitch />
      </header>
      <PostList list={similarPosts} scroller={scroller} />
    </Scroller>
  )
}

const Author = ({ posts_info: { created_at, ext_data }, user_info }: PostDetail) => {
  const { nickname, avatar, share_cnt, vip_info } = user_info
  const score = jsonToDouble(ext_data.order_score)
  return (
    <header className="flex flex-wrap items-center gap-x-10 gap-y-4 bg-white px-15 pt-4 pb-12">
      <Avatar imageUrl={avatar} className="size-42" />
      <div className="min-w-[8em] flex-1">
        <p className="flex items-center gap-6 font-semibold text-16">
          <span className="truncate">{nickname}</span>
          <VipBadge level={vip_info?.level} />
        </p>
        <p className="mt-2 flex items-center gap-6 font-digit text-12 text-slate">
          <Stars score={score} total={null} size={12} gap={3} />
          {score.toFixed(1)}
        </p>
      </div>
      <div className="ml-auto flex flex-col items-end gap-2">
        {share_cnt > 0 && <Tag>第{share_cnt}次晒单</Tag>}
        <time className="text-12 text-slate tabular-nums">{created_at.split(' ')[0]}</time>
      </div>
    </header>
  )
}

const sample = postDetail({
  posts_info: {
    title: '一行文字的标题',
    content: '两行文字那么长的晒单，说一说商品怎么样，发货快不快，包装好不好，满不满意。',
    created_at: '2026-01-01',
    ext_data: { order_score: '5', express_type: '国际物流', shipping_time: '10天' },
  },
  user_info: { nickname: '买家昵称', avatar: blankPicture },
})

const PageSkeleton = () => (
  <Skeleton>
    <Author {...sample} />
    <RetryNetworkImage imageUrl={blankPicture} className="aspect-square w-full" />
    <PostStory post={sample.posts_info} className="-mt-16!" />
  </Skeleton>
)
