import { expect, test } from 'vitest'
import { pushService } from './push'

test.each<[what: string, message: object, waits: boolean]>([
  ['words', { notification: { body: '您关注的商品还有10分钟截止' } }, true],
  ['only a link', { data: { action: 'vo://mall/my/auction' } }, true],
  ['nothing', { notification: { title: ' ' }, data: {} }, false],
])('a message with %s', (_, message, waits) => {
  pushService.deliver(message)
  expect(Boolean(pushService.take())).toBe(waits)
})
