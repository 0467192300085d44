import { expect, test, vi } from 'vitest'
import { orderGetDetailV2 } from './operations'

const respondFirst = (first: Response) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async (url: string) => (url.includes('/getDetailV2') ? first : Response.json({ code: 0, data: { order_sn: '7' } }))),
  )

test.each([
  ['has status 404', new Response('', { status: 404 })],
  ['has status 500', new Response('', { status: 500 })],
  ['is a web page', new Response('<html>')],
])('an order is read by the older operation if the first response %s', async (_, first) => {
  respondFirst(first)
  expect((await orderGetDetailV2({ order_sn: '7' })).order_sn).toBe('7')
})

test('a refused order is not requested again', async () => {
  respondFirst(Response.json({ code: 4001, msg: '订单不存在' }))
  await expect(orderGetDetailV2({ order_sn: '7' })).rejects.toThrow('订单不存在')
  expect(fetch).toHaveBeenCalledOnce()
})
