import { beforeEach, expect, test, vi } from 'vitest'
import { startMockBackEnd } from '~backend/testing'

const day = 86_400_000
const start = async () => {
  vi.resetModules()
  return (await import('./goodsNames')).goodsNames
}

beforeEach(() => {
  localStorage.clear()
  startMockBackEnd()
})

test('each name is requested once, and a response of the wrong length is ignored', async () => {
  const names = await start()
  const fetching = vi.fn(fetch)
  vi.stubGlobal('fetch', fetching)
  expect(await names.translate(['指輪', '', '指輪'])).toEqual(['指輪'])
  expect(names.getTranslation('指輪')).toBeDefined()
  expect(await names.translate(['指輪'])).toEqual([])
  expect(fetching).toHaveBeenCalledOnce()
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { list: ['只有一个'] } }))
  expect(await names.translate(['時計', '鞄'])).toEqual([])
  expect(names.getTranslation('時計')).toBeUndefined()
})

test('the phone stores the 2000 newest names, each for two days', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 10.9 * day })
  vi.stubGlobal('fetch', async (_: string, { body }: { body: FormData }) => {
    const list = JSON.parse(String(body.get('data'))).map((name: string) => `${name}中`)
    return Response.json({ code: 0, data: { list } })
  })
  const many = Array.from({ length: 2001 }, (_, index) => `名${index}`)
  await (await start()).translate(many)
  vi.setSystemTime(12.8 * day)
  const second = await start()
  expect([second.getTranslation('名0'), second.getTranslation('名1')]).toEqual([undefined, '名1中'])
  await second.translate(['指輪'])
  vi.setSystemTime(12.9 * day)
  const third = await start()
  expect([third.getTranslation('名2000'), third.getTranslation('指輪')]).toEqual([undefined, '指輪中'])
  vi.useRealTimers()
})
