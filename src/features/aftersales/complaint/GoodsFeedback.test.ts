import { beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import type { UnboxingRecord } from '~/api/aftersales/photos'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { runInMarket } from '~backend/catalogue/currentMarket'
import { minute } from '~backend/catalogue/time'
import type { Fault, Market, Shopper } from '~backend/market'
import { ordersOf } from '~backend/people/orders'
import type { OrderItem } from '~backend/people/orders/order'
import { canMerge } from '~backend/people/orders/together/joining'
import { changeResponsesOf, loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import type { PhotosArgs } from '../openers'
import { answerTo, UnboxingPhotos } from '../photos/UnboxingPhotos'
import { GoodsFeedback, latestMessage } from './GoodsFeedback'

vi.mock(import('~/ui/feedback/confirm'))

const phone = '13800001111'
let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs(phone)
  await userGetPersonalInfo({})
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
})

/** Returns the arguments for the item's pages. */
function goodsThat(fits: (item: OrderItem) => boolean) {
  const shopper = market.shoppers.get(phone)
  const order = shopper && ordersOf(shopper).all.find(({ stage, items }) => stage === 'stored' && items.some(fits))
  const item = order?.items.find(fits)
  if (!item) throw new Error('no such goods')
  return { order_sn: order?.sn ?? '', order_goods_id: item.id }
}
const waiting = () => goodsThat(({ photos }) => Boolean(photos && !photos.wrongItem))

async function form(goods: PhotosArgs = waiting(), close = (_isSent: boolean) => {}) {
  const opened = new GoodsFeedback(goods, close)
  await waitUntil(() => Boolean(opened.complaint.value))
  return opened
}

async function photosOf(goods = waiting(), leave = () => {}) {
  const opened = new UnboxingPhotos(goods, leave)
  await waitUntil(() => Boolean(opened.record.value))
  return opened
}
const due = ({ record }: UnboxingPhotos) => record.value && answerTo(record.value)

test.each<Fault['kind']>(['refuse', 'drop', 'html'])(
  "a complaint's draft survives a failed request (%s) and a reopened page",
  async (kind) => {
    const first = await form()
    first.draft.setText('少了皮套')
    first.draft.togglePhoto(3)
    market.faults = [{ path: '/OrderGoods/feedback', kind, times: 1 }]
    await first.submit()

    const close = vi.fn()
    const again = await form(waiting(), close)
    expect([again.draft.text, again.draft.photoIds]).toEqual(['少了皮套', [3]])
    await again.submit()
    expect(close).toHaveBeenCalledWith(true)
    expect((await form()).complaint.value?.feedback).toMatchObject({ comment: '少了皮套', selected_pic_ids: [3] })
    expect((await form()).draft.text).toBe('')
  },
)

test("a second window can't complain again, but can send its text as a reply", async () => {
  const goods = waiting()
  const first = await form(goods)
  first.draft.setText('少了皮套')
  const close = vi.fn()
  const second = await form(goods, close)
  await first.submit()
  second.draft.setText('还有划痕')
  await second.submit()
  expect([close.mock.calls.length, second.draft.text]).toEqual([0, '还有划痕'])
  await second.submit()
  expect(second.complaint.value && latestMessage(second.complaint.value.record)?.content).toBe('还有划痕')
})

test('the user can reply to a complaint with an unknown status', async () => {
  const first = await form()
  first.draft.setText('少了皮套')
  await first.submit()
  changeResponsesOf('/OrderGoods/getPicListByOrderGoodsIdV1', ({ abnormal_info, ...data }) => ({
    ...data,
    abnormal_info: { ...Object(abnormal_info), op_status: 2 },
  }))
  const second = await form()
  second.draft.setText('还有划痕')
  await second.submit()
  expect(takeToast()).toBe('回复成功')
})

test("photos from a second window aren't reported as sent with the first complaint", async () => {
  const goods = waiting()
  const close = vi.fn()
  const [first, second] = [await form(goods), await form(goods, close)]
  first.draft.togglePhoto(1)
  await first.submit()
  second.draft.togglePhoto(2)
  await second.submit()
  expect(close).not.toHaveBeenCalled()
})

test('each service has its own draft of a complaint', async () => {
  const { draft } = await form()
  draft.togglePhoto(1)
  const check = await form({ ...waiting(), service_type: 4 })
  expect([draft.photoIds, check.draft.photoIds]).toEqual([[1], []])
})

test("a complaint's draft isn't shown to another user", async () => {
  const goods = waiting()
  const { draft } = await form(goods)
  draft.setText('少了皮套')
  await signInAs('13800001112')
  expect(new GoodsFeedback(goods, () => {}).draft.text).toBe('')
})

test('messages about a complaint arrive once, until the user closes it', async () => {
  const first = await form()
  first.draft.setText('少了皮套')
  await first.submit()
  market.ahead += 2 * minute
  const second = await form()
  expect(second.complaint.value && latestMessage(second.complaint.value.record)?.sender_type).toBe('admin')

  await second.submit()
  expect(takeToast()).toBe('请输入回复内容')
  second.draft.setText('希望补寄')
  loseResponseOf('/OrderGoods/addReply')
  await second.submit()
  expect([takeToast(), second.draft.text]).toEqual(['回复成功', ''])

  market.ahead += 2 * minute
  const photos = await photosOf()
  expect(photos.record.value?.process_logs.map(({ sender_type }) => sender_type)).toEqual([
    'user',
    'system',
    'admin',
    'user',
    'admin',
  ])
  await photos.answer(due(photos)?.action)
  await photos.record.refresh()
  expect(photos.record.value?.remind_confirm_info).toBeFalsy()
  second.draft.setText('还有')
  await second.submit()
  expect([takeToast(), second.draft.text]).toEqual(['该异常已处理完毕', '还有'])
})

test('a complaint continues after its order was merged and split again', async () => {
  const goods = waiting()
  const first = await form(goods)
  first.draft.setText('少了皮套')
  await first.submit()
  const shopper = market.shoppers.get(phone) as Shopper
  runInMarket(market, () => {
    const orders = ordersOf(shopper)
    const order = orders.findOrRefuse(goods.order_sn)
    orders.undoCombine(orders.combine([order, ...orders.all.filter((one) => one !== order && canMerge(one)).slice(0, 1)]))
  })
  const second = await form(goods)
  second.draft.setText('希望补寄')
  await second.submit()
  market.ahead += 3 * minute
  const { complaint } = await form(goods)
  expect(complaint.value && latestMessage(complaint.value.record)?.sender_type).toBe('admin')
})

test("merging orders keeps the time of an item's box photo", async () => {
  const goods = waiting()
  const boxOf = async () => (await photosOf(goods)).record.value?.pic_list.at(-1)?.pic_list[0]?.update_at
  const boxBefore = await boxOf()
  runInMarket(market, () => {
    const orders = ordersOf(market.shoppers.get(phone) as Shopper)
    const order = orders.findOrRefuse(goods.order_sn)
    orders.combine([order, ...orders.all.filter((one) => one !== order && canMerge(one)).slice(0, 1)])
  })
  expect(boxBefore).toBeTruthy()
  expect(await boxOf()).toBe(boxBefore)
})

test('unconfirmed photos ask for a confirmation until they have it', async () => {
  const photos = await photosOf()
  expect(due(photos)).toMatchObject({ text: '确认无异常', isDue: true })
  await photos.answer('confirm')
  await photos.record.refresh()
  expect(due(photos)?.text).toBe('已确认开箱照片')
})

test('the page with photos of a closed box only offers to return', async () => {
  const boxes = await photosOf(goodsThat(({ photos, services }) => !photos && !services.pic_type))
  expect(due(boxes)).toMatchObject({ text: '返回', action: 'leave' })
})

test('confirming a wrong item closes the page, unless the back end refuses', async () => {
  const leave = vi.fn()
  const goods = { ...goodsThat(({ photos }) => Boolean(photos?.wrongItem)), service_type: 4 }
  const photos = await photosOf(goods, leave)
  expect(due(photos)).toMatchObject({ text: '确认开箱照片', action: 'confirmWrong' })
  market.faults = [{ path: '/OrderGoods/userConfirmAbnormal', kind: 'refuse', times: 1 }]
  await photos.answer('confirmWrong')
  expect(leave).not.toHaveBeenCalled()
  await photos.answer('confirmWrong')
  expect(leave).toHaveBeenCalledOnce()
  expect(due(await photosOf(goods))).toEqual({ text: '返回', action: 'leave' })
})

test("a complaint without an id can't be closed", async () => {
  const photos = await photosOf()
  vi.mocked(showConfirmDialog).mockClear()
  const record = photos.record.value as UnboxingRecord
  photos.record.set({ ...record, remind_confirm_info: { need_confirm: true, abnormal_id: '' } })
  expect(due(photos)?.action).toBe('confirmClose')
  await photos.answer('confirmClose')
  expect(showConfirmDialog).not.toHaveBeenCalled()
})
