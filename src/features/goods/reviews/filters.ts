/** The app's own posts, or the reviews of the marketplace. */
export type ReviewSource = 'inner' | 'outer'

export interface ReviewFilter {
  /** As requests carry it. */
  name: 'type' | 'fame' | 'image_flag'
  options: { value: string; label: string }[]
}

const all = { value: '0', label: '全部' }
const withPictures = { value: '1', label: '有图' }
const good = { value: '1', label: '好' }
const fair = { value: '2', label: '中' }
const bad = { value: '3', label: '差' }

const siteFilters: Record<string, ReviewFilter> = {
  '3': { name: 'fame', options: [all, good, bad] },
  '9': { name: 'fame', options: [good, fair, bad] },
  '13': { name: 'fame', options: [all, good, fair, bad] },
  '14': { name: 'image_flag', options: [all] },
  '15': { name: 'image_flag', options: [all] },
  '19': { name: 'fame', options: [all, good, fair, bad] },
}

/** What the reviews of a site can be chosen by. */
export function reviewFilter(source: ReviewSource, siteId: string): ReviewFilter {
  if (source === 'outer') return siteFilters[siteId] ?? { name: 'image_flag', options: [all, withPictures] }
  return { name: 'type', options: siteId === '14' || siteId === '15' ? [all] : [all, withPictures] }
}

/** They don't count by what is chosen. */
export const countsReviews = (siteId: string) => siteId !== '13' && siteId !== '19'
