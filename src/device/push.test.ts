import { expect, test } from 'vitest'
import { pushService, pushSettings } from './push'

pushSettings.isUsable = async (link) => link.startsWith('vo://mall/')

test.each<[what: string, message: object, waits: boolean]>([
  ['words', { notification: { body: '您关注的商品还有10分钟截止' } }, true],
  ['only a link', { data: { action: 'vo://mall/my/auction' } }, true],
  ['only a link that leads nowhere', { notification: {}, data: { action: 'javascript:alert(1)' } }, false],
  ['nothing', { notification: { title: ' ' }, data: {} }, false],
])('a message with %s', async (_, message, waits) => {
  await pushService.deliver(message)
  expect(Boolean(pushService.take())).toBe(waits)
})
