import { expect, test, vi } from 'vitest'
import { changesOrder } from './changes'
import { appEvents } from './events'
import { jsonToObject, jsonToString, type Reader, record } from './read'

const merged: Reader<{ order_sn: string }> = (json) => record({ order_sn: jsonToString })(jsonToObject(json))
const combineOrder = changesOrder<{ order_sns: string }, { order_sn: string }>('/Order/combineOrder', merged)

test.each<[what: string, reply: () => Response, told: string[] | undefined]>([
  ['a success names all that took part', () => Response.json({ code: 0, data: { order_sn: 'HD3' } }), ['CX1-1', 'CX2', 'HD3']],
  ['a refusal may tell of what another phone has done', () => Response.json({ code: 4202, msg: '不能合单' }), ['CX1-1', 'CX2']],
  ['a session that has ended says nothing of orders', () => Response.json({ code: 401, msg: '请登录' }), undefined],
  ['a gateway that gave up may have let it through', () => new Response('', { status: 504 }), ['CX1-1', 'CX2']],
  ['an answer that cannot be read has come too late', () => new Response('<p>'), ['CX1-1', 'CX2']],
])('%s', async (_, reply, told) => {
  vi.stubGlobal('fetch', async () => reply())
  const news = appEvents.follow('order')
  await combineOrder({ order_sns: JSON.stringify(['CX1-1', 'CX2']) }).catch(() => {})
  expect(news()).toEqual(told)
})

test('an answer that got lost once is asked for again, and told of once', async () => {
  const answers = [new Response('', { status: 504 }), Response.json({ code: 0, data: { order_sn: 'HD3' } })]
  vi.stubGlobal('fetch', async () => answers.shift())
  const tell = vi.spyOn(appEvents, 'publish')
  expect(await combineOrder({ order_sns: 'CX1,CX2' })).toEqual({ order_sn: 'HD3' })
  expect(tell.mock.calls).toEqual([['order', ['CX1', 'CX2', 'HD3']]])
})

test('whoever has waited long for an answer is not kept for another try', async () => {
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

test('who was away hears once of all that has changed meanwhile', () => {
  const news = appEvents.follow('order')
  for (const numbers of [['A'], ['B', 'A']]) appEvents.publish('order', numbers)
  appEvents.publish('auction', ['C'])
  expect([news(), news()]).toEqual([['A', 'B'], undefined])
})
