import { expect, test, vi } from 'vitest'
import { searchGetFilters } from './siteFilters'

test.each([
  ['2', []],
  ['3', ['discount', 'sell_type', 'item_types']],
  ['4', []],
])('site %s can be narrowed by what needs no data when the back end has none', async (siteId, names) => {
  for (const data of [null, [], {}]) {
    // Lists that are empty come as lists, or not at all.
    const answer = (url: string) => Response.json({ code: 0, data: url.includes('/getConfig') && data ? [] : data })
    vi.stubGlobal('fetch', async (url: string) => answer(url))
    expect((await searchGetFilters(siteId)).fields.map(({ name }) => name)).toEqual(names)
  }
})
