import { expect, test } from 'vitest'
import { startMockBackEnd } from '~backend/testing'
import { ReviewTagSearch } from './ReviewTagSearch'

test('if suggestions for a topic fail to load, the earlier ones stay', async () => {
  const market = startMockBackEnd()
  const search = new ReviewTagSearch('topic', [])
  await search.search('#手')
  const { suggestions } = search
  expect(suggestions.length).toBeGreaterThan(0)
  market.faults = [{ path: '/Post/getKeywordByWord', kind: 'refuse', message: '系统繁忙' }]
  await expect(search.search('#手帐')).rejects.toThrow('系统繁忙')
  expect(search.suggestions).toBe(suggestions)
})
