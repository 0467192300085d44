import { expect, test, vi } from 'vitest'
import { fetchListFromApiLink } from './listFromLink'

test.each([
  ['https://elsewhere.test/v2/Search/brands?site_id=3', '/v2/Search/brands'],
  // A URL that begins with two slashes names another host, where the request must not go.
  ['https://api.test//elsewhere.test/brands', undefined],
  ['', undefined],
])('the list behind the link "%s" is requested from the API as %s', async (link, operation) => {
  const requestedUrls: URL[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    requestedUrls.push(new URL(url, 'https://api.test'))
    return Response.json({ code: 0, data: { list: [{ value: '1' }] } })
  })
  const list = fetchListFromApiLink(link)
  if (operation) expect(await list).toEqual([{ value: '1' }])
  else await expect(list).rejects.toThrow('数据格式错误')
  expect(requestedUrls.map(({ host, searchParams }) => [host, searchParams.get('method')])).toEqual(
    operation ? [['api.test', operation]] : [],
  )
})
