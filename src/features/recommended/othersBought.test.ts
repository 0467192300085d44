import { expect, test, vi } from 'vitest'
import { waitUntil } from '~backend/testing'
import { othersBought } from './othersBought'

test.each([
  ['the next page follows the one that the host says it has sent', 3, '4'],
  ['the next page follows the requested one if the host names none', undefined, '1'],
])('%s', async (_, page, next) => {
  const requestedPages: (string | null)[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    requestedPages.push(new URL(url, 'http://localhost').searchParams.get('page'))
    return Response.json({
      similar_products: [{ pid: `goods ${requestedPages.length}` }],
      page,
      has_more: requestedPages.length < 2,
    })
  })
  const goods = othersBought('1')
  await waitUntil(() => goods.hasLoaded)
  await goods.loadMore()
  expect(requestedPages).toEqual(['0', next])
})
