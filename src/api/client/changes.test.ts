import { expect, test, vi } from 'vitest'
import { changesOrder } from './changes'
import { appEvents } from './events'
import { jsonToObject, jsonToString, type Reader, record } from './read'

const merged: Reader<{ order_sn: string }> = (json) => record({ order_sn: jsonToString })(jsonToObject(json))
const combineOrder = changesOrder<{ order_sns: string[] | string }, { order_sn: string }>('/Order/combineOrder', merged)

test.each<[what: string, respond: () => Response, expected: string[] | undefined]>([
  [
    'a merge publishes the numbers of all its orders',
    () => Response.json({ code: 0, data: { order_sn: 'HD3' } }),
    ['CX1-1', 'CX2', 'HD3'],
  ],
  [
    'a refused merge publishes its orders, since another phone may have changed them',
    () => Response.json({ code: 4202, msg: '不能合单' }),
    ['CX1-1', 'CX2'],
  ],
  ['a merge after the session has ended publishes nothing', () => Response.json({ code: 401, msg: '请登录' }), undefined],
  ['a merge on which a gateway gave up publishes its orders', () => new Response('', { status: 504 }), ['CX1-1', 'CX2']],
  ['a merge with an unreadable response publishes its orders', () => new Response('<p>'), ['CX1-1', 'CX2']],
])('%s', async (_, respond, expected) => {
  vi.stubGlobal('fetch', async () => respond())
  const published = appEvents.trackChanges('order')
  await combineOrder({ order_sns: ['CX1-1', 'CX2'] }).catch(() => {})
  expect(published()).toEqual(expected)
})

test('a merge whose response is lost is sent again with the same id, and published once', async () => {
  const responses = [new Response('', { status: 504 }), Response.json({ code: 0, data: { order_sn: 'HD3' } })]
  const ids: unknown[] = []
  vi.stubGlobal('fetch', async (_: string, { body }: { body: FormData }) => {
    ids.push(body.get('request_id'))
    return responses.shift()
  })
  const publish = vi.spyOn(appEvents, 'publish')
  expect(await combineOrder({ order_sns: 'CX1,CX2' })).toEqual({ order_sn: 'HD3' })
  expect(publish.mock.calls).toEqual([['order', ['CX1', 'CX2', 'HD3']]])
  expect(ids).toEqual([expect.stringMatching(/^\w{32}$/), ids[0]])
})

test('a merge that fails after 20 seconds is not sent again', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
  const send = vi.fn(async () => {
    vi.advanceTimersByTime(20_000)
    throw new TypeError('too slow')
  })
  vi.stubGlobal('fetch', send)
  await expect(combineOrder({ order_sns: 'CX1' })).rejects.toThrow('网络请求失败')
  expect(send).toHaveBeenCalledOnce()
  vi.useRealTimers()
})

test('a follower gets each changed id of its kind once', () => {
  const published = appEvents.trackChanges('order')
  for (const numbers of [['A'], ['B', 'A']]) appEvents.publish('order', numbers)
  appEvents.publish('auction', ['C'])
  expect([published(), published()]).toEqual([['A', 'B'], undefined])
})
