import { beforeEach, expect, test, vi } from 'vitest'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { expressUploadCustomsCertificate } from '~/api/content/upload'
import { orderConfirmReceive, orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import { fillInRealName } from '~/features/address/fillInRealName'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showNotice } from '~/ui/feedback/notice'
import { takeToast } from '~/ui/feedback/testing'
import { sendPhoto } from '~/ui/photo/sendPhoto'
import { day, minute } from '~backend/catalogue/time'
import type { Market } from '~backend/market'
import { identitiesOf } from '~backend/people/account/identities'
import { ordersOf } from '~backend/people/orders/index'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { CustomsDocuments } from './CustomsDocuments'
import { CustomsInspection } from './CustomsInspection'
import { openSignaturePage, showPurposeSheet } from './openers'
import { goodsUseText, maxWordingLength, Purpose } from './Purpose'

vi.mock(import('./openers'))
vi.mock(import('~/features/address/fillInRealName'))
vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/ui/feedback/notice'))
vi.mock(import('~/ui/photo/sendPhoto'))

let market: Market
const close = vi.fn()
const send = () => expressUploadCustomsCertificate(new File(['.'], 'paper.png', { type: 'image/png' }))

beforeEach(async () => {
  vi.clearAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
  vi.mocked(sendPhoto).mockImplementation(send)
})

async function heldOrder() {
  const { list } = await orderGetListV1({ order_status: '50', page: 1 })
  const held = list.find(({ need_customs_info }) => need_customs_info)
  if (!held) throw new Error('the customs hold nothing')
  return held.order_sn
}

async function opened(order_sn: string) {
  const inspection = new CustomsInspection(order_sn, close)
  await waitUntil(() => Boolean(inspection.info.value))
  return inspection
}

test('a held parcel continues once all documents are in, even after refusals', async () => {
  const order_sn = await heldOrder()
  const [shopper] = market.shoppers.values()
  // Makes the items so expensive that customs require a handwritten note.
  for (const item of shopper ? ordersOf(shopper).findOrRefuse(order_sn).items : []) item.price = 120_000
  const { papers, ...first } = await opened(order_sn)
  expect(first.info.value).toMatchObject({ declare_goods_list: [{ qty: '1' }], order_pay_info: [{ pay_type: '微信支付' }] })
  const missing = async () => {
    await first.submit()
    return takeToast()
  }
  expect(await missing()).toBe('为了保障您的合法权益，请先阅读并同意用户协议和隐私政策')
  papers.agree(true)
  expect(await missing()).toBe('请上传身份证人像面照片')
  await papers.addPhoto('front')
  expect(await missing()).toBe('请上传身份证国徽面照片')
  await papers.addPhoto('back')
  expect(await missing()).toBe('请选择物品用途')
  vi.mocked(showPurposeSheet).mockResolvedValueOnce({ kind: 'other', wording: '家中陈列' })
  await papers.choosePurpose()
  expect(await missing()).toBe('请完成签名')
  vi.mocked(openSignaturePage).mockImplementationOnce(send)
  await papers.sign()
  expect(await missing()).toBe('请上传手写自用说明')
  await papers.addNote()
  await papers.addReceipt(0)

  const path = '/Express/uploadCustomsInspectionInfo'
  market.faults = [{ path, kind: 'refuse', message: '系统繁忙', times: 1 }]
  await first.submit()
  expect(showNotice).toHaveBeenLastCalledWith('系统繁忙', { title: '提交失败' })
  market.faults = [{ path, kind: 'drop', times: 2 }]
  await first.submit()
  expect(showNotice).toHaveBeenLastCalledWith(expect.any(String), { title: '没有收到回复' })
  expect(close).not.toHaveBeenCalled()

  const again = await opened(order_sn)
  expect(again.issue).toBeUndefined()
  loseResponseOf(path)
  await Promise.all([again.submit(), again.submit()])
  expect(close).toHaveBeenCalledExactlyOnceWith(true)
  const done = { top_tips_desc: '查验信息已提交，海关正在核对', need_customs_info: false }
  expect(await orderGetDetailV2({ order_sn })).toMatchObject(done)
  await expect(orderConfirmReceive({ order_sn })).rejects.toThrow('海关正在核对')
  market.ahead += 2 * minute
  expect((await orderGetDetailV2({ order_sn })).status_desc).toBe('清关中')
})

test("a user's documents are gone after another user has signed in", async () => {
  const order_sn = await heldOrder()
  const { papers } = await opened(order_sn)
  await papers.addPhoto('front')
  expect((await opened(order_sn)).papers.photos.front).toBeDefined()
  await signInAs('13800001115')
  await signInAs('13800001111')
  expect((await opened(order_sn)).papers.photos.front).toBeUndefined()
})

test("a user whom customs don't know first has to enter their real name", async () => {
  const order_sn = await heldOrder()
  const [shopper] = [...market.sessions.values()]
  const identities = identitiesOf(shopper as Parameters<typeof identitiesOf>[0])
  const [identity] = identities.list
  identities.remove(identity?.id)
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  const inspection = new CustomsInspection(order_sn, close)
  await waitUntil(() => Boolean(inspection.info.failure))
  expect(inspection.info.failure).toBe('请先完成实名认证')

  vi.mocked(showConfirmDialog).mockResolvedValueOnce(true)
  vi.mocked(fillInRealName).mockImplementationOnce(async () => identity && identities.save(identity))
  await inspection.info.refresh()
  expect(inspection.info.value?.user_auth_info?.idcard_name).toBe(identity?.idcard_name)
})

test("a purpose in the user's own words is cut between two characters", () => {
  const purpose = new Purpose()
  purpose.choose('other')
  expect(purpose.use).toBeUndefined()
  purpose.setWording(`${'家'.repeat(maxWordingLength - 1)}🎁`)
  expect(purpose.use && goodsUseText(purpose.use)).toBe(`其他:${'家'.repeat(maxWordingLength - 1)}`)
  purpose.choose('give')
  expect(purpose.use && goodsUseText(purpose.use)).toBe('馈赠亲友')
})

test('the purpose sheet starts with the purpose that was confirmed last', async () => {
  const documents = new CustomsDocuments('1')
  /** Returns the purpose that was chosen before. */
  const tap = async (kind: 'self' | 'give', confirms: boolean) => {
    let kindBefore: string | undefined
    vi.mocked(showPurposeSheet).mockImplementationOnce(async ({ purpose }) => {
      kindBefore = purpose.kind
      purpose.choose(kind)
      return confirms ? purpose.use : undefined
    })
    await documents.choosePurpose()
    return kindBefore
  }
  expect([await tap('self', true), await tap('give', false), await tap('give', true)]).toEqual([undefined, 'self', 'self'])
  expect(documents.use?.kind).toBe('give')
})

test('customs send one reminder after waiting for documents for some days', async () => {
  await heldOrder()
  const reminders = async () =>
    (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).filter(({ title }) =>
      title.includes('还没有收到您的查验信息'),
    )
  expect(await reminders()).toEqual([])
  market.ahead = 2 * day
  expect(await reminders()).toHaveLength(1)
})
