import { expect, test, vi } from 'vitest'
import type { PushMessage } from '~/device/plugins'
import { appParts } from '~/navigation/appParts'
import { type Layer, layers } from '~/navigation/layers'
import { pushMessages } from './pushMessages'

test.each<[what: string, message: PushMessage, isShown: boolean]>([
  ['a message with a text is shown', { notification: { body: '您关注的商品还有10分钟截止' } }, true],
  ['a message with only a link is shown', { data: { action: 'vo://mall/my/auction' } }, true],
  ['a message with only a broken link is dropped', { notification: {}, data: { action: 'javascript:alert(1)' } }, false],
  ['an empty message is dropped', { notification: { title: ' ' }, data: {} }, false],
])('%s', (_, message, isShown) => {
  pushMessages.hide()
  pushMessages.show(message)
  expect(Boolean(pushMessages.current)).toBe(isShown)
})

test('a tapped message cannot act for the user, like any link from outside', async () => {
  layers.stack.push({} as Layer)
  appParts.openLink = vi.fn()
  await pushMessages.open({ data: { action: 'vo://mall/click?method=buy' } })
  expect(appParts.openLink).toHaveBeenCalledWith('vo://mall/click?method=buy', expect.objectContaining({ fromOutside: true }))
})
