import { fames } from '~/api/goods/codes'
import { siteIds } from '~/api/sellers/siteIds'

/** `inner` for posts in the app, `outer` for reviews from the item's site. */
export type ReviewSource = 'inner' | 'outer'

interface ReviewOption {
  value: string
  label: string
}

export interface ReviewFilter {
  name: 'type' | 'fame' | 'image_flag'
  options: ReviewOption[]
}

const allReviews: ReviewOption = { value: '0', label: '全部' }
const withPictures: ReviewOption = { value: '1', label: '有图' }
const good: ReviewOption = { value: fames.good, label: '好' }
const fair: ReviewOption = { value: fames.fair, label: '中' }
const bad: ReviewOption = { value: fames.bad, label: '差' }

const siteFilters: Record<string, ReviewFilter> = {
  [siteIds.mercari]: { name: 'fame', options: [allReviews, good, bad] },
  [siteIds.rakuma]: { name: 'fame', options: [good, fair, bad] },
  [siteIds.yahooAuctions]: { name: 'fame', options: [allReviews, good, fair, bad] },
  [siteIds.magi]: { name: 'image_flag', options: [allReviews] },
  [siteIds.cosme]: { name: 'image_flag', options: [allReviews] },
  [siteIds.site19]: { name: 'fame', options: [allReviews, good, fair, bad] },
}

export function reviewFilter(source: ReviewSource, siteId: string): ReviewFilter {
  if (source === 'outer') return siteFilters[siteId] ?? { name: 'image_flag', options: [allReviews, withPictures] }
  return {
    name: 'type',
    options: siteId === siteIds.magi || siteId === siteIds.cosme ? [allReviews] : [allReviews, withPictures],
  }
}

export const hasCountPerFilter = (siteId: string) => siteId !== siteIds.yahooAuctions && siteId !== siteIds.site19
