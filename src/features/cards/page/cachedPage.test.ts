import { expect, test } from 'vitest'
import { waitUntil } from '~backend/testing'
import { cachedPage } from './cachedPage'

const page = (title: string) => ({ card_list: [], page_info: { page_id: '', title, conf: {} }, has_more: false }) as never

test('the phone stores the eight pages visited last, and always the home page', async () => {
  const open = (page_id?: string) => cachedPage({ page_id }, async () => page(`page ${page_id}`))
  const visit = async (page_id?: string) => {
    const cached = open(page_id)
    await cached.fetch()
    await waitUntil(() => Boolean(cached.last))
  }
  await visit()
  for (const page_id of ['1', '2', '3', '4', '5', '6', '7', '8', '1', '9']) await visit(page_id)
  const isCached = (page_id?: string) => Boolean(open(page_id).last)
  expect([isCached(), isCached('1'), isCached('9'), isCached('2')]).toEqual([true, true, true, false])
})
