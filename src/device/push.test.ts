import { expect, test } from 'vitest'
import { pushService, pushSettings } from './push'

pushSettings.isUsable = async (link) => link.startsWith('vo://mall/')

test.each<[what: string, message: object, waits: boolean]>([
  ['a message with a text waits for the user', { notification: { body: '您关注的商品还有10分钟截止' } }, true],
  ['a message with only a link waits for the user', { data: { action: 'vo://mall/my/auction' } }, true],
  ['a message with only a broken link is dropped', { notification: {}, data: { action: 'javascript:alert(1)' } }, false],
  ['an empty message is dropped', { notification: { title: ' ' }, data: {} }, false],
])('%s', async (_, message, waits) => {
  await pushService.deliver(message)
  expect(Boolean(pushService.take())).toBe(waits)
})
