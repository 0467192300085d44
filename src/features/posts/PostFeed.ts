import { postGetCategories, postSearch, type ShareOrderCategory, type ShareOrderPost } from '~/api/posts/posts'
import { makeState } from '~/device/makeState'
import { retryOnReconnect } from '~/stores/config/connection'
import { PagedQueries } from '~/ui/list/paging/PagedQueries'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'

export interface PostFilter {
  /** A text to search for, or a topic with its "#". */
  keyword?: string
  /** The title of a category. */
  category?: string
}

export class PostFeed {
  categories: ShareOrderCategory[] = []
  private keyword: string
  posts: PagedQueries<ShareOrderPost>
  readonly input: SearchInputHolder

  constructor({ keyword = '', category = '' }: PostFilter = {}) {
    this.input = new SearchInputHolder(keyword)
    this.keyword = keyword
    makeState(this)
    this.posts = postsByCategory(keyword, category)
    void this.loadCategories()
  }

  search() {
    this.startSearch(this.posts.value)
  }

  /** If the user has changed the text since the last search, the new text counts. */
  chooseCategory(category: string) {
    if (this.input.text === this.keyword) this.posts.choose(category)
    else this.startSearch(category)
  }

  showAll() {
    this.input.setText('')
    this.startSearch('')
  }

  async refresh() {
    void this.loadCategories()
    await this.posts.list.refresh()
  }

  private startSearch(category: string) {
    this.keyword = this.input.text
    this.posts = postsByCategory(this.keyword, category)
  }

  /** Until that works, posts of all categories show. */
  async loadCategories() {
    if (this.categories.length) return
    const { list } = await retryOnReconnect(() => postGetCategories({}))
    this.categories = list
  }
}

const postsByCategory = (keyword: string, category: string) => new PagedQueries(category, (chosen) => postList(keyword, chosen))

function postList(keyword: string, category: string) {
  const isTopic = keyword.startsWith('#')
  return createPostList({
    search: isTopic ? '' : keyword,
    filter: { ...(isTopic && { topics: keyword.slice(1) }), ...(category && { categories: [category] }) },
  })
}

export const postsLike = (post_id: string, { ext_data: { topics, keywords, categories } }: ShareOrderPost) =>
  createPostList({ post_id, filter: topics || keywords || categories ? { topics, keywords, categories } : {} })

function createPostList({ filter, ...params }: { search?: string; post_id?: string; filter: object }) {
  const read = async (page = 1) => {
    const { list } = await postSearch({ ...params, filter, page })
    return { items: list, next: list.length ? page + 1 : undefined }
  }
  return new PagedQuery<ShareOrderPost>(read)
}
