import { expect, test } from 'vitest'
import { jsonToStringList } from '~/api/client/read'
import { openUserLog, writeUserLog } from '~/device/userLog'
import { CachedRequest } from '~/stores/CachedRequest'
import { brandList } from '~/stores/config/brandList'
import { siteOptions } from '~/stores/search/siteOptions'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { clearLocalCaches, formatByteSize, measureLocalCaches } from './localCaches'

test.each([
  [0, '0B'],
  [1023, '1023B'],
  [1024, '1KB'],
  [2 ** 20 - 1, '1023KB'],
  [2 ** 20, '1MB'],
  [2 ** 30 - 1, '1023MB'],
  [1.5 * 2 ** 30, '1GB'],
  [2 ** 41, '2048GB'],
])('%d bytes are shown as %s', (bytes, text) => {
  expect(formatByteSize(bytes)).toBe(text)
})

test('clearing the caches frees their whole measured size', async () => {
  await openUserLog()
  writeUserLog('something went wrong')
  const log = await measureLocalCaches()
  brandList.save('[{"id":1,"name":"ビームス"}]')
  const withBrands = await measureLocalCaches()
  const page = new CachedRequest('page_7', async () => ['a card'], jsonToStringList)
  await page.fetch()
  await waitUntil(() => Boolean(page.last))
  const withPage = await measureLocalCaches()
  expect([log > 100, withBrands > log, withPage > withBrands]).toEqual([true, true, true])
  await clearLocalCaches()
  expect([await measureLocalCaches(), page.last]).toEqual([0, undefined])
})

test.each(Object.entries(siteOptions))('clearing the caches reloads the %s of a search', async (name, ask) => {
  startMockBackEnd()
  const about = name === 'linkedOptions' ? '/Search/getFilterData?site_id=13&type=brand' : '13'
  const answer = await ask(about)
  expect(await ask(about)).toBe(answer)
  await clearLocalCaches()
  expect(await ask(about)).not.toBe(answer)
})
