import { Hourglass } from 'lucide-react'
import { jsonToDouble } from '~/api/client/read'
import { postTypes } from '~/api/posts/codes'
import type { ShareOrderPost } from '~/api/posts/posts'
import { type MyReview, reviewStatus } from '~/api/posts/reviews'
import { Button } from '~/ui/input/Button'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Section } from '~/ui/layout/Section'
import { ReviewPictures } from '~/ui/reviews/ReviewPictures'
import { HighlightedTopicText } from '~/ui/text/HighlightedText'
import { Stars } from '~/ui/text/tags/Stars'
import { addOssWatermark } from '~/ui/text/url'
import { openOrderReviewComposerPage, openShareOrderPostPage } from '../openers'
import { openPostTag } from '../openPostTag'
import { ReviewStatusStamp } from './ReviewStatusStamp'

type ReviewStampState = 'checking' | 'fail' | 'publish' | 'success'

const publishedStates = { [postTypes.plain]: 'publish', [postTypes.rewarded]: 'success' } as const

function stateOf({ status, posts }: MyReview): ReviewStampState | undefined {
  if (status === reviewStatus.inReview) return 'checking'
  if (status === reviewStatus.refused) return 'fail'
  return posts?.type && publishedStates[posts.type]
}

export const MyReviewCard = ({ review }: { review: MyReview }) => {
  const { posts: post, reason_desc } = review
  const state = stateOf(review)
  const score = jsonToDouble(review.score)
  const refusal = state === 'fail' ? reason_desc : undefined
  const edit = () =>
    post && openOrderReviewComposerPage({ order_sn: post.ext_data.order_sn, ownPost: { post_id: post.id, refusal } })
  return (
    <Section className="flow-root overflow-clip">
      <Tappable className="p-15 tapped:opacity-80" onClick={post && (() => openShareOrderPostPage({ post_id: post.id }))}>
        {(state === 'publish' || state === 'success') && <ReviewStatusStamp state={state} text={reason_desc} />}
        <header className="flex min-h-22 items-center gap-6 font-digit text-12 text-slate leading-none">
          <Stars score={score} total={null} gap={3} />
          {score.toFixed(1)}
          {state === 'checking' && (
            <span className="ml-auto flex items-center gap-3 font-sans">
              <Hourglass size={12} aria-hidden />
              审核中...
            </span>
          )}
        </header>
        {post && <Story post={post} />}
      </Tappable>
      {state === 'fail' && (
        <footer className="mx-15 mb-15 flex items-center justify-between gap-12 rounded-12 bg-butter py-9 pr-9 pl-12 text-14">
          <p className="min-w-0">
            <b className="block font-medium">未通过审核</b>
            {reason_desc}
          </p>
          <Button variant="next" size="small" onClick={edit}>
            修改
          </Button>
        </footer>
      )}
      {state === 'publish' && (
        <footer className="-mt-3 flex justify-end px-15 pb-15">
          <Button variant="secondary" size="small" onClick={edit}>
            修改
          </Button>
        </footer>
      )}
    </Section>
  )
}

const Story = ({ post: { title, content, images } }: { post: ShareOrderPost }) => (
  <>
    {title && (
      <h2 className="mt-10 font-semibold text-16 leading-22">
        <TappableLabel isTappable>{title}</TappableLabel>
      </h2>
    )}
    {content && (
      <HighlightedTopicText
        className="mt-4 text-14 text-slate leading-21"
        text={content}
        maxLines={2}
        onTopicTap={(word) => openPostTag(word)}
      />
    )}
    <ReviewPictures urls={images.map(({ image }) => addOssWatermark(image))} />
  </>
)
