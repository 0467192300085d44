import { expect, test } from 'vitest'
import { openUserLog, writeUserLog } from '~/device/userLog'
import { brandList } from '~/stores/config/brandList'
import { siteOptions } from '~/stores/search/siteOptions'
import { useStandInBackEnd } from '~backend/testing'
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
])('%d bytes read %s', (bytes, text) => {
  expect(formatByteSize(bytes)).toBe(text)
})

test('clearing frees all that was measured', async () => {
  await openUserLog()
  writeUserLog('something went wrong')
  const log = await measureLocalCaches()
  brandList.save('[{"id":1,"name":"ビームス"}]')
  expect(log).toBeGreaterThan(100)
  expect(await measureLocalCaches()).toBeGreaterThan(log)
  await clearLocalCaches()
  expect(await measureLocalCaches()).toBe(0)
})

test.each(Object.entries(siteOptions))('clearing has the %s of a search asked for again', async (name, ask) => {
  useStandInBackEnd()
  const about = name === 'behind' ? '/Search/getFilterData?site_id=13&type=brand' : '13'
  const known = ask(about)
  await known
  expect(ask(about)).toBe(known)
  await clearLocalCaches()
  expect(ask(about)).not.toBe(known)
})
