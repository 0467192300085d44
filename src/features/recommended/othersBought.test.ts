import { expect, test, vi } from 'vitest'
import { waitUntil } from '~backend/testing'
import { othersBought } from './othersBought'

test.each([
  ['after the page that the host says it has shown', 3, '4'],
  ['after the page that was asked for, where the host says none', undefined, '1'],
])('goes on %s', async (_, page, next) => {
  const asked: (string | null)[] = []
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(new URL(address, 'http://localhost').searchParams.get('page'))
    return Response.json({ similar_products: [{ pid: `goods ${asked.length}` }], page, has_more: asked.length < 2 })
  })
  const goods = othersBought('1')
  await waitUntil(() => goods.hasLoaded)
  await goods.more()
  expect(asked).toEqual(['0', next])
})
