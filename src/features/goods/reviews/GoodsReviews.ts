import { observable } from 'mobx'
import { postGetThirdCommentList, type SiteRemark } from '~/api/goods/remarks'
import { postGetCommentList, type ShareOrderPost } from '~/api/posts/posts'
import { makeState } from '~/device/makeState'
import { PagedQueries } from '~/ui/list/paging/PagedQueries'
import { type FetchPage, PagedQuery } from '~/ui/list/paging/PagedQuery'
import type { GoodsReviewArgs } from '../openers'
import { hasCountPerFilter, type ReviewFilter, type ReviewSource, reviewFilter } from './filters'

export class ReviewTab<Item extends { id: string }> {
  readonly lists: PagedQueries<Item>
  private readonly counts = observable.map<string, number>()

  constructor(
    private readonly filter: ReviewFilter,
    chosen: string | undefined,
    read: (value: string, count: (total: number) => void) => FetchPage<Item, unknown>,
  ) {
    const count = (value: string) => (total: number) => this.counts.set(value, total)
    const open = (value: string) => new PagedQuery<Item>(read(value, count(value)))
    const start = filter.options.find(({ value }) => value === chosen) ?? filter.options[0]
    this.lists = new PagedQueries(start?.value ?? '', open)
  }

  choose = (value: string) => {
    if (value !== this.lists.value) this.lists.choose(value)
  }

  get options() {
    return this.filter.options.map(({ value, label }) => {
      const count = this.counts.get(value)
      return { value, label: count ? `${label} ${count}` : label }
    })
  }
}

/** Each source loads when it is first shown. */
export class GoodsReviews {
  source: ReviewSource = 'inner'
  isTranslated = false
  inner?: ReviewTab<ShareOrderPost>
  outer?: ReviewTab<SiteRemark>

  constructor(private readonly args: GoodsReviewArgs) {
    makeState(this)
    this.chooseSource(args.source ?? 'inner')
  }

  /** A list that is empty or failed to load is requested again. */
  chooseSource(source: ReviewSource) {
    this.source = source
    const list = this[source]?.lists.list
    if (list && !list.items.length && !list.isLoading) void list.refresh()
    if (source === 'inner') this.inner ??= this.posts()
    else this.outer ??= this.comments()
  }

  toggleTranslation() {
    this.isTranslated = !this.isTranslated
  }

  private posts() {
    const { pid, site_id = '' } = this.args
    return new ReviewTab<ShareOrderPost>(reviewFilter('inner', site_id), undefined, (type, count) => async (cursor) => {
      const page = Number(cursor ?? 1)
      const { list, total } = await postGetCommentList({ pid, page, type })
      if (page === 1 && hasCountPerFilter(site_id)) count(total)
      return { items: list, next: list.length ? page + 1 : undefined }
    })
  }

  private comments() {
    const { pid, site_id = '', filter: initialFilter } = this.args
    const filter = reviewFilter('outer', site_id)
    // Only some sites can filter reviews by good and bad.
    const chosen = filter.name === 'fame' ? initialFilter : undefined
    return new ReviewTab<SiteRemark>(filter, chosen, (value, count) => async (cursor) => {
      const { page, last_id } = (cursor as { page: number; last_id: string } | undefined) ?? { page: 1, last_id: '' }
      const response = await postGetThirdCommentList({ pid, page, last_id, [filter.name]: value })
      if (page === 1 && hasCountPerFilter(site_id)) count(response.total)
      const next = response.has_next ? { page: page + 1, last_id: response.last_id } : undefined
      return { items: response.list, next }
    })
  }
}
