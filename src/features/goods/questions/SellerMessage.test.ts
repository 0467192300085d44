import { beforeEach, expect, test, vi } from 'vitest'
import { goodsAskGetConfig } from '~/api/goods/ask'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { goods as onSale } from '~backend/catalogue/goods'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { SellerMessage } from './SellerMessage'

vi.mock(import('~/ui/feedback/confirm'))

const pid = onSale.find(({ siteId, stock }) => siteId === '3' && stock)?.pid ?? ''
let market: Market

beforeEach(async () => {
  vi.resetAllMocks()
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  market = startMockBackEnd()
  await signInAs('13800001111')
})

async function opened(index?: number) {
  const close = vi.fn()
  const message = new SellerMessage(pid, close)
  await waitUntil(() => message.config.value !== undefined)
  if (index !== undefined) message.choose(index)
  return { message, close }
}
const sent = async () => (await goodsAskGetConfig({ pid })).ask_list.length
const photos = 1
const several = 2

test('the message shows typed digits at once, and starts again with another text', async () => {
  const { message } = await opened(photos)
  expect(message.fillPlaceholders(message.template?.content_zh)).toBe('可以补充1张照片吗？')
  message.setValue('count', '12张')
  expect(message.fillPlaceholders('[count]张[unknown][多余]')).toBe('12张[多余]')
  message.choose(several)
  expect([...message.values]).toEqual([
    ['count', '2'],
    ['price', ''],
  ])
})

test.each([
  [undefined, {}, '请选择留言内容'],
  [several, {}, '请填写：总价'],
  [several, { count: '1' }, '件数不能小于2'],
])('the message form refuses text %s with %o', async (index, typed, reason) => {
  const { message } = await opened(index)
  for (const [key, text] of Object.entries(typed)) message.setValue(key, text)
  await message.submit()
  expect([takeToast(), await sent()]).toEqual([reason, 0])
})

test('a message is sent only if confirmed, and a refusal keeps the form filled', async () => {
  const { message, close } = await opened(photos)
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await message.submit()
  expect(await sent()).toBe(0)
  market.faults = [{ path: '/GoodsAsk/sendMsg', kind: 'refuse', message: '余额不足，请先充值', times: 1 }]
  await message.submit()
  expect(showConfirmDialog).toHaveBeenLastCalledWith(expect.objectContaining({ content: '余额不足，请先充值' }))
  expect([close.mock.calls.length, message.values.get('count')]).toEqual([0, '1'])
  await message.submit()
  expect([close.mock.calls.length, await sent()]).toEqual([1, 1])
})

/** With `isDead`, the next request fails, too. */
function loseResponse(isDead: boolean) {
  const reach = fetch
  let isLost = false
  vi.stubGlobal('fetch', async (input: string, init?: RequestInit) => {
    if (isLost && isDead) {
      isLost = false
      throw new TypeError('Failed to fetch')
    }
    const response = await reach(input, init)
    if (!input.includes('/GoodsAsk/sendMsg')) return response
    isLost = true
    throw new TypeError('Failed to fetch')
  })
}

test.each([false, true])("a message whose response was lost isn't paid twice (still offline: %s)", async (isDead) => {
  const { message, close } = await opened(photos)
  loseResponse(isDead)
  await message.submit()
  if (isDead) {
    expect(close).not.toHaveBeenCalled()
    await message.submit()
  }
  expect([close.mock.calls.length, await sent()]).toEqual([1, 1])
})

test("after a lost response, the same message from a reopened sheet isn't paid twice", async () => {
  loseResponse(true)
  await (await opened(photos)).message.submit()
  const { message, close } = await opened(photos)
  await message.submit()
  expect([close.mock.calls.length, await sent()]).toEqual([1, 1])
})

test('a changed message is sent even after the response to the first was lost', async () => {
  const { message, close } = await opened(photos)
  loseResponse(true)
  await message.submit()
  message.setValue('count', '3')
  for (const _ of ['lost again', 'found among those that were sent']) await message.submit()
  expect([close.mock.calls.length, await sent()]).toEqual([1, 2])
})
