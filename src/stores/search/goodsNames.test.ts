import { beforeEach, expect, test, vi } from 'vitest'
import { useStandInBackEnd } from '~backend/testing'

const hours = 3_600_000
const start = async () => {
  vi.resetModules()
  return (await import('./goodsNames')).goodsNames
}

beforeEach(() => void useStandInBackEnd())

test('each name is asked for once, and nothing is kept when the answer does not fit the question', async () => {
  const names = await start()
  const asked = vi.fn(fetch)
  vi.stubGlobal('fetch', asked)
  expect(await names.translate(['指輪', '', '指輪'])).toEqual(['指輪'])
  expect(names.inChinese('指輪')).toBeDefined()
  expect(await names.translate(['指輪'])).toEqual([])
  expect(asked).toHaveBeenCalledOnce()
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { list: ['只有一个'] } }))
  expect(await names.translate(['時計', '鞄'])).toEqual([])
  expect(names.inChinese('時計')).toBeUndefined()
})

test.each([
  [47, '戒指'],
  [48, undefined],
])('translations that are %i hours old give %s', async (age, expected) => {
  vi.doMock('~/device/preferences', () => ({
    preferences: { readJson: () => ({ date: Date.now() - age * hours, data: { 指輪: '戒指' } }) },
    SharedPreferenceKey: {},
  }))
  expect((await start()).inChinese('指輪')).toBe(expected)
  vi.doUnmock('~/device/preferences')
})
