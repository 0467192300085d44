import { beforeEach, expect, test, vi } from 'vitest'
import { useStandInBackEnd, when } from '~backend/testing'
import { PostFeed } from './PostFeed'

beforeEach(() => {
  useStandInBackEnd()
})

/** What is asked for first. */
async function askedBy(...wanted: ConstructorParameters<typeof PostFeed>) {
  const fetched = vi.spyOn(globalThis, 'fetch')
  const feed = new PostFeed(...wanted)
  await when(() => !feed.posts.list.isLoading)
  const address = fetched.mock.calls.map(([url]) => String(url)).find((url) => url.includes('/Post/search')) ?? ''
  fetched.mockRestore()
  return { feed, query: new URL(address, 'http://app').searchParams }
}

test.each([
  [{}, null, '{}'],
  [{ category: '文具' }, null, '{"categories":["文具"]}'],
  [{ keyword: ' #CCD' }, ' #CCD', '{}'],
  [{ keyword: '#CCD相机', category: '相机摄影' }, null, '{"topics":"CCD相机","categories":["相机摄影"]}'],
])('looks for %j', async (wanted, search, filter) => {
  const { query } = await askedBy(wanted)
  expect([query.get('search'), query.get('filter'), query.get('page'), query.get('page_size')]).toEqual([
    search,
    filter,
    '1',
    '20',
  ])
})

test('reads on until there are no more posts, and finds a topic', async () => {
  const { feed } = await askedBy()
  const { posts } = feed
  while (posts.list.hasMore) await posts.list.more()
  expect(posts.list.items.length).toBeGreaterThan(40)
  feed.input.setText('#CCD相机')
  feed.search()
  await when(() => !feed.posts.list.isLoading)
  expect(feed.posts.list.items.map(({ title }) => title)).toEqual(['CCD真的不是智商税'])
  // However few posts there are, only an empty page says that no others follow.
  expect(feed.posts.list.hasMore).toBe(true)
  await feed.posts.list.more()
  expect(feed.posts.list.hasMore).toBe(false)
  expect(feed.posts.list.items).toHaveLength(1)
})

test('another category shows what is in the field by now', async () => {
  const { feed } = await askedBy({ keyword: '#CCD相机', category: '文具' })
  expect(feed.posts.list.items).toEqual([])
  feed.input.setText('')
  feed.choose('相机摄影')
  await when(() => !feed.posts.list.isLoading)
  expect(feed.posts.list.items.length).toBeGreaterThan(1)
})
