import type { ReactNode } from 'react'
import type { PostImage, ShareOrderPost } from '~/api/posts'
import { jsonToDouble } from '~/api/read'
import { openSearchResultsPage } from '~/features/search/openers'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { sendHomeRecommendAbEvent } from '~/stores/statistics'
import { openImageViewer } from '~/ui/photo/openers'
import { Avatar } from '~/ui/picture/Avatar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { HighlightedTopicText } from '~/ui/text/HighlightedText'
import { Stars } from '~/ui/text/tags/Stars'
import { addOssWatermark } from '~/ui/text/url'
import { VipBadge } from '~/ui/vip/VipBadge'
import { openAllShareOrdersPage, openShareOrderPostPage } from './openers'

interface PostCardProps {
  post: ShareOrderPost
  /** Reports taps as those on the home page. */
  reports?: boolean
}

/** A post as a card with its cover. */
export const ShareOrderPostGridCard = ({ post, reports }: PostCardProps) => (
  <PostFrame post={post} reports={reports} className="overflow-hidden rounded-9">
    {post.main_img?.image && (
      <button className="block w-full" aria-label={post.title || post.content}>
        <RetryNetworkImage
          imageUrl={addOssWatermark(post.main_img.image)}
          className="w-full"
          ratio={1 / coverHeight(post.main_img)}
        />
      </button>
    )}
    <PostText post={post} reports={reports} className="mx-9 mt-9 text-13 leading-18" />
    <footer className="flex items-center gap-6 px-9 pt-9 pb-10">
      <Avatar imageUrl={post.avatar} className="size-25" />
      <div className="min-w-0 text-11 text-slate leading-14">
        <p className="truncate">{post.nickname}</p>
        <VipBadge level={post.user_vip_info?.level} />
      </div>
    </footer>
  </PostFrame>
)

/** How high a cover is, in parts of its width. */
function coverHeight({ width, height }: PostImage) {
  return width > 0 && height > 0 ? Math.min(1.6, Math.max(0.6, height / width)) : 1
}

/** About how high the card of a post is, in parts of its width. */
export const gridCardHeight = ({ main_img }: ShareOrderPost) => (main_img?.image ? coverHeight(main_img) : 0) + 0.56

interface ListCardProps extends PostCardProps {
  /** `false` leaves out the text, where the goods that it is about are in view. */
  showsContent?: boolean
}

/** A post across the whole width. */
export const ShareOrderPostListCard = ({ post, reports, showsContent = true }: ListCardProps) => {
  const score = jsonToDouble(post.score)
  return (
    <PostFrame post={post} reports={reports} className="rounded-12 p-15">
      <header className="flex items-center gap-9">
        <Avatar imageUrl={post.avatar} className="size-42" />
        <div className="min-w-0 flex-1">
          <p className="flex items-center gap-6 font-medium text-14">
            <span className="line-clamp-2">{post.nickname}</span>
            <VipBadge level={post.user_vip_info?.level} />
          </p>
          {score > 0 && (
            <p className="mt-4 flex items-center gap-6 font-digit text-12 text-slate leading-none">
              <Stars score={score} total={null} size={12} gap={3} />
              {score.toFixed(1)}
            </p>
          )}
        </div>
        <time className="self-start text-11 text-slate leading-20">{post.created_at}</time>
      </header>
      {post.title && (
        <h3 className="mt-12 font-semibold text-15 leading-21">
          <button className="text-left">{post.title}</button>
        </h3>
      )}
      {showsContent && <PostText post={post} reports={reports} className="mt-4 text-14 text-slate leading-21" />}
      {post.images.length > 0 && <PictureRow images={post.images} />}
    </PostFrame>
  )
}

/** A tap anywhere opens the post, but for what has a tap of its own. The title is a button for those who don't point. */
const PostFrame = ({ post, reports, className, children }: PostCardProps & { className: string; children: ReactNode }) => (
  // biome-ignore lint/a11y: see above
  <article className={`cursor-pointer bg-white active:opacity-80 ${className}`} onClick={() => openPost(post, reports)}>
    {children}
  </article>
)

async function openPost({ id }: ShareOrderPost, reports?: boolean) {
  if (!(await ensureLoginForBrowsingScene('post'))) return
  if (reports) sendHomeRecommendAbEvent('post_detail')
  openShareOrderPostPage({ post_id: id })
}

const PostText = ({ post, reports, className }: PostCardProps & { className: string }) =>
  post.content && (
    <HighlightedTopicText className={className} text={post.content} maxLines={2} onTopicTap={(word) => openWord(word, reports)} />
  )

/** "&" marks a word to find goods with, "#" a topic of posts. */
function openWord(word: string, reports?: boolean) {
  const keyword = word.slice(1)
  const isGoods = word.startsWith('&')
  if (isGoods) openSearchResultsPage({ keyword, scene: { kind: 'searchShowKeywords', value: keyword } })
  else openAllShareOrdersPage({ keyword: word })
  if (reports) sendHomeRecommendAbEvent(isGoods ? 'post_keywords' : 'post_topic')
}

/** The first three pictures, and how many there are. A tap shows them all. */
const PictureRow = ({ images }: { images: PostImage[] }) => {
  const addresses = images.map(({ image }) => addOssWatermark(image))
  return (
    <div className="mt-12 grid grid-cols-[repeat(3,minmax(0,109px))] gap-9">
      {addresses.slice(0, 3).map((address, index) => (
        <button
          key={`${index} ${address}`}
          className="relative aspect-square overflow-hidden rounded-6"
          aria-label={`第${index + 1}张图片`}
          onClick={(event) => {
            event.stopPropagation()
            openImageViewer({ images: addresses, index })
          }}
        >
          <RetryNetworkImage imageUrl={address} className="size-full" />
          {index === 2 && images.length > 3 && (
            <span className="absolute right-4 bottom-4 rounded-full bg-black/50 px-6 text-11 text-white leading-18">
              共{images.length}张
            </span>
          )}
        </button>
      ))}
    </div>
  )
}
