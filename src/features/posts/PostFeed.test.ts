import { beforeEach, expect, test, vi } from 'vitest'
import { type ShareOrderPost, shareOrderPost } from '~/api/posts/posts'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { PostFeed, postsLike } from './PostFeed'

beforeEach(() => {
  startMockBackEnd()
})

/** Returns the parameters of the first request for posts. */
async function askedBy<T>(look: () => T, listOf: (looked: T) => PagedQuery<ShareOrderPost>) {
  const fetched = vi.spyOn(globalThis, 'fetch')
  const looked = look()
  await waitUntil(() => !listOf(looked).isLoading)
  const searchUrl = fetched.mock.calls.map(([url]) => String(url)).find((url) => url.includes('/Post/search')) ?? ''
  fetched.mockRestore()
  return { looked, query: new URL(searchUrl, 'http://app').searchParams }
}

async function feedOf(...filters: ConstructorParameters<typeof PostFeed>) {
  const { looked, query } = await askedBy(
    () => new PostFeed(...filters),
    ({ posts }) => posts.list,
  )
  return { feed: looked, query }
}

test.each([
  [{}, null, '{}'],
  [{ category: '文具' }, null, '{"categories":["文具"]}'],
  [{ keyword: ' #CCD' }, ' #CCD', '{}'],
  [{ keyword: '#CCD相机', category: '相机摄影' }, null, '{"topics":"CCD相机","categories":["相机摄影"]}'],
])('a feed of posts for %j sends the search %j and the filter %s', async (filters, search, filter) => {
  const { query } = await feedOf(filters)
  expect([query.get('search'), query.get('filter'), query.get('page'), query.get('page_size')]).toEqual([
    search,
    filter,
    '1',
    '20',
  ])
})

test.each([
  [{ topics: ['#CCD'], categories: [] }, '{"topics":["#CCD"],"keywords":null,"categories":[]}'],
  [undefined, '{}'],
])('posts similar to one about %j are requested with the filter %s', async (ext_data, filter) => {
  const { query } = await askedBy(
    () => postsLike('7', shareOrderPost({ ext_data })),
    (list) => list,
  )
  expect([query.get('post_id'), query.get('filter')]).toEqual(['7', filter])
})

test('a feed of posts loads until an empty page, and searches for a topic', async () => {
  const { feed } = await feedOf()
  const { posts } = feed
  while (posts.list.hasMore) await posts.list.loadMore()
  expect(posts.list.items.length).toBeGreaterThan(40)
  feed.input.setText('#CCD相机')
  feed.search()
  await waitUntil(() => !feed.posts.list.isLoading)
  expect(feed.posts.list.items.map(({ title }) => title)).toEqual(['CCD真的不是智商税'])
  // Only an empty page ends the list, however few posts there are.
  expect(feed.posts.list.hasMore).toBe(true)
  await feed.posts.list.loadMore()
  expect(feed.posts.list.hasMore).toBe(false)
  expect(feed.posts.list.items).toHaveLength(1)
})

test('choosing another category searches for the text now in the field', async () => {
  const { feed } = await feedOf({ keyword: '#CCD相机', category: '文具' })
  expect(feed.posts.list.items).toEqual([])
  feed.input.setText('')
  feed.chooseCategory('相机摄影')
  await waitUntil(() => !feed.posts.list.isLoading)
  expect(feed.posts.list.items.length).toBeGreaterThan(1)
})
