import { beforeEach, expect, test, vi } from 'vitest'
import type { MessageItem } from '~/api/account/messages'
import { appParts } from '~/navigation/appParts'
import { messageCenter, unreadCount } from '~/stores/user/counts'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { MessageList } from './MessageList'
import { messagePreview } from './messagePreview'
import { formatMessageTime } from './messageTime'

const open = vi.fn(async () => true)
appParts.openLink = open

let market: Market
beforeEach(async () => {
  open.mockClear()
  market = startMockBackEnd()
  await signInAs('13800001111')
  await messageCenter.refresh()
})

async function orderMessages() {
  const list = new MessageList(2)
  await waitUntil(() => list.messages.hasLoaded)
  return list
}
const newest = ({ messages }: MessageList) => messages.items[0] as (typeof messages.items)[number]

test('an order message opens its order only after it was marked as read', async () => {
  const list = await orderMessages()
  const unreadBefore = unreadCount.value ?? 0
  market.faults = [{ path: '/Message/getMessageById', kind: 'error', times: 1 }]
  await list.open(newest(list))
  expect(open).not.toHaveBeenCalled()
  expect(list.isUnread(newest(list))).toBe(true)

  await list.open(newest(list))
  expect(open).toHaveBeenCalledWith(
    expect.stringMatching(/order_detail\?order_sn=|my\/auction\?status=|freebuy\/order\?status=/),
    {},
  )
  expect(list.isUnread(newest(list))).toBe(false)
  await waitUntil(() => unreadCount.value === unreadBefore - 1)
})

test('an order message opens its order even if the back end returns no message', async () => {
  const list = await orderMessages()
  market.faults = [{ path: '/Message/getMessageById', kind: 'refuse', code: 0, times: 1 }]
  await list.open(newest(list))
  expect(open).toHaveBeenCalledOnce()
})

test('an opened message without an id stays read after a reload, and others unread', async () => {
  const list = await orderMessages()
  const [one, other] = list.messages.items.map((message) => ({ ...message, id: '' })) as [MessageItem, MessageItem]
  await list.open(one)
  expect(open).toHaveBeenCalledOnce()
  expect([one, { ...one }, other].map(list.isUnread)).toEqual([false, false, true])
})

test('marking all messages of a kind as read covers later pages, no other kind', async () => {
  const list = await orderMessages()
  const others = messageCenter.value?.list.filter(({ type }) => type !== 2) ?? []
  await list.markAllRead()
  await list.messages.loadMore()
  expect(list.messages.items.length).toBeGreaterThan(20)
  expect(list.hasUnread).toBe(false)
  await waitUntil(() => unreadCount.value === others.reduce((sum, kind) => sum + kind.unread_message_count, 0))
})

test.each([
  ['2025-03-01 09:05:00', '09:05'],
  ['2025-02-28 23:59:59', '2025-02-28'],
  ['2024-03-01 09:05:00', '2024-03-01'],
  ['', ''],
  ['刚刚', ''],
])('on 1 March 2025, a message from "%s" shows the time "%s"', (text, expected) => {
  vi.useFakeTimers({ now: new Date('2025-03-01T12:00+08:00'), toFake: ['Date'] })
  expect(formatMessageTime(text)).toBe(expected)
  vi.useRealTimers()
})

test.each([
  [2, '<p>已寄出。</p>'],
  [3, '<p>已寄出。查看<b>物流</b></p>'],
] as const)('the list shows a message of kind %i without links, pictures and videos', (kind, preview) => {
  const content =
    '<p><img src="/parcel.jpg">已寄出。<a href="vo://mall/main">查看<b>物流</b></a><iframe src="https://a.test"></iframe><video src="/a.mp4">无法播放</video></p>'
  expect(messagePreview(content, kind)).toBe(preview)
})
