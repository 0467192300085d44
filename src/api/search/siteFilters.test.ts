import { expect, test, vi } from 'vitest'
import { searchGetFilters } from './siteFilters'

test.each([
  ['2', []],
  ['3', ['discount', 'sell_type', 'item_types']],
  ['4', []],
])('without data from the back end, site %s offers the filters %j', async (siteId, names) => {
  for (const data of [null, [], {}]) {
    // An empty list is sent as a list, or not at all.
    const respond = (url: string) => Response.json({ code: 0, data: url.includes('/getConfig') && data ? [] : data })
    vi.stubGlobal('fetch', async (url: string) => respond(url))
    expect((await searchGetFilters(siteId)).fields.map(({ name }) => name)).toEqual(names)
  }
})
