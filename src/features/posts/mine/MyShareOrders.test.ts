import { beforeEach, expect, test, vi } from 'vitest'
import { Layer } from '~/navigation/layers'
import { queuePopup } from '~/ui/feedback/popupQueue'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { MyShareOrders } from './MyShareOrders'

vi.mock(import('~/ui/feedback/popupQueue'))

let market: Market

beforeEach(async () => {
  vi.clearAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
})

test('returning to a tab without posts loads it again', async () => {
  market.faults = [{ path: '/Comment/getCommentList', kind: 'refuse', message: '系统繁忙', times: 1 }]
  const mine = new MyShareOrders('inner')
  await waitUntil(() => Boolean(mine.inner.failure))
  mine.chooseTab('outer')
  mine.chooseTab('inner')
  await waitUntil(() => mine.inner.items.length > 0)
})

test('a user without a name is asked for one on 我的晒单', async () => {
  await signInAs('13800001110')
  await new MyShareOrders('inner').askForProfile(new Layer('page', () => {}))
  expect(queuePopup).toHaveBeenCalledOnce()
})

test('posts without ids all appear in 我的晒单', async () => {
  const posts = [{ score: '5' }, { score: '4' }]
  const elsewhere = [{ order_sn: 'A1' }, { order_sn: 'A2' }]
  const isFirst = (url: string) => new URL(url, 'http://shop').searchParams.get('page') === '1'
  vi.stubGlobal('fetch', async (url: string) =>
    Response.json({ code: 0, data: !isFirst(url) ? [] : url.includes('/Comment/') ? posts : elsewhere }),
  )
  const { inner, outer } = new MyShareOrders('inner')
  await waitUntil(() => inner.hasLoaded && outer.hasLoaded)
  expect([inner.items.length, outer.items.length]).toEqual([2, 2])
})
