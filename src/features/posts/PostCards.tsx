import type { ReactNode } from 'react'
import { jsonToDouble } from '~/api/client/read'
import type { PostImage, ShareOrderPost } from '~/api/posts/posts'
import { sendHomeRecommendAbEvent } from '~/stores/statistics'
import { Avatar } from '~/ui/picture/Avatar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { ReviewHeader } from '~/ui/reviews/ReviewHeader'
import { ReviewPictures } from '~/ui/reviews/ReviewPictures'
import { HighlightedTopicText } from '~/ui/text/HighlightedText'
import { addOssWatermark } from '~/ui/text/url'
import { VipBadge } from '~/ui/vip/VipBadge'
import { openShareOrderPostPage } from './openers'
import { openPostTag } from './openPostTag'

interface PostCardProps {
  post: ShareOrderPost
  /** Whether the statistics count taps as those on the home page. */
  reports?: boolean
}

export const ShareOrderPostGridCard = ({ post, reports }: PostCardProps) => (
  <PostFrame post={post} reports={reports} className="overflow-hidden rounded-12 shadow-soft">
    {post.main_img?.image && (
      <button className="block w-full" aria-label={post.title || post.content}>
        <RetryNetworkImage
          imageUrl={addOssWatermark(post.main_img.image)}
          className="w-full"
          ratio={1 / heightPerWidth(post.main_img)}
        />
      </button>
    )}
    <PostText post={post} reports={reports} className="mx-9 mt-9 text-14 leading-20" />
    <footer className="flex items-center gap-6 px-9 pt-9 pb-10">
      <Avatar imageUrl={post.avatar} className="size-25" />
      <div className="min-w-0 text-12 text-slate leading-16">
        <p className="truncate">{post.nickname}</p>
        <VipBadge level={post.user_vip_info?.level} />
      </div>
    </footer>
  </PostFrame>
)

function heightPerWidth({ width, height }: PostImage) {
  return width > 0 && height > 0 ? Math.min(1.6, Math.max(0.6, height / width)) : 1
}

/** Approximate, as a multiple of the card's width. */
export const gridCardHeight = ({ main_img }: ShareOrderPost) => (main_img?.image ? heightPerWidth(main_img) : 0) + 0.56

interface ListCardProps extends PostCardProps {
  /** `false` hides the text, for pages that already show the goods that the post is about. */
  showsContent?: boolean
}

export const ShareOrderPostListCard = ({ post, reports, showsContent = true }: ListCardProps) => {
  const { images } = post
  return (
    <PostFrame post={post} reports={reports} className="rounded-16 p-15 shadow-soft">
      <ReviewHeader avatar={post.avatar} name={post.nickname} score={jsonToDouble(post.score)} time={post.created_at}>
        <VipBadge level={post.user_vip_info?.level} />
      </ReviewHeader>
      {post.title && (
        <h3 className="mt-12 font-semibold text-16 leading-22">
          <button className="text-left">{post.title}</button>
        </h3>
      )}
      {showsContent && <PostText post={post} reports={reports} className="mt-4 text-14 text-slate leading-21" />}
      <ReviewPictures urls={images.map(({ image }) => addOssWatermark(image))} />
    </PostFrame>
  )
}

/** A tap opens the post, except on parts with a tap of their own. The title is a button for keyboards and screen readers. */
const PostFrame = ({ post, reports, className, children }: PostCardProps & { className: string; children: ReactNode }) => (
  // biome-ignore lint/a11y: see above
  <article className={`cursor-pointer bg-white active:opacity-80 ${className}`} onClick={() => openPost(post, reports)}>
    {children}
  </article>
)

const openPost = ({ id }: ShareOrderPost, reports?: boolean) =>
  openShareOrderPostPage({ post_id: id, onOpen: () => reports && sendHomeRecommendAbEvent('post_detail') })

const PostText = ({ post, reports, className }: PostCardProps & { className: string }) =>
  post.content && (
    <HighlightedTopicText
      className={className}
      text={post.content}
      maxLines={2}
      onTopicTap={(word) => openPostTag(word, reports)}
    />
  )
