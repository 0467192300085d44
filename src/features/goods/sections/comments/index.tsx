import { useState } from 'react'
import type { SiteRemark } from '~/api/goods/remarks'
import type { ShareOrderPost } from '~/api/posts/posts'
import { siteIds } from '~/api/sellers/siteIds'
import { ShareOrderPostListCard } from '~/features/posts/PostCards'
import { Button } from '~/ui/input/Button'
import { Chip } from '~/ui/input/strips/Chip'
import { Section } from '~/ui/layout/Section'
import { openGoodsReviewPage } from '../../openers'
import type { ReviewSource } from '../../reviews/filters'
import { RemarkCard, RemarkSkeleton } from '../../reviews/RemarkCard'
import type { SectionProps } from '../SectionProps'

const sitesWithSellerRatings = [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions, siteIds.magi, siteIds.site19]

export default function Comments({ goods, page }: SectionProps) {
  const [source, setSource] = useState<ReviewSource>('outer')
  const { pid, site_id, comment } = goods
  const posts = comment?.comment_self?.list ?? []
  const remarks = comment?.comment_third?.list ?? []
  const count = { inner: posts.length, outer: remarks.length }
  const isFilled = count.inner + count.outer > 0
  console.debug(`[Comment] list not empty: ${isFilled}`)
  const isAwaited = !count.outer && page.parts.isAwaiting('comments')
  if (!isFilled && !isAwaited) return null
  const other = source === 'inner' ? 'outer' : 'inner'
  // If one source has no reviews, the other one is chosen. It stays chosen when reviews arrive for the first.
  if (!count[source] && count[other]) setSource(other)
  const total = (source === 'inner' ? comment?.comment_self : comment?.comment_third)?.total
  const choice = (value: ReviewSource, label: string) => (
    <Chip chosen={source === value} disabled={!count[value]} onClick={() => setSource(value)}>
      {label}
    </Chip>
  )
  return (
    <Section>
      <header className="flex items-center justify-between gap-12">
        <h2 className="font-semibold text-16">{sitesWithSellerRatings.includes(site_id) ? '卖家评价' : '商品评价'}</h2>
        <div className="flex gap-6">
          {choice('inner', '澄岫')}
          {choice('outer', '原站')}
        </div>
      </header>
      {isAwaited ? (
        <RemarkSkeleton />
      ) : (
        <>
          {source === 'inner' ? <Posts posts={posts.slice(0, 1)} /> : <Remarks remarks={remarks.slice(0, 2)} />}
          <p className="text-center">
            <Button variant="outline" size="small" onClick={() => openGoodsReviewPage({ pid, site_id, source })}>
              查看全部{total ? `(${total})` : ''}
            </Button>
          </p>
        </>
      )}
    </Section>
  )
}

const Posts = ({ posts }: { posts: ShareOrderPost[] }) =>
  posts.map((post) => (
    <div key={post.id} className="-mx-15">
      <ShareOrderPostListCard post={post} showsContent={false} />
    </div>
  ))

const Remarks = ({ remarks }: { remarks: SiteRemark[] }) =>
  remarks.map((remark, index) => (
    <div key={remark.id || index} className="not-first-of-type:border-line not-first-of-type:border-t">
      <RemarkCard remark={remark} isShort />
    </div>
  ))
