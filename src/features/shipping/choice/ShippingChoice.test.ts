import { beforeEach, expect, type Mock, test, vi } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import type { RealNameRecord } from '~/api/account/userAuth'
import { orderGetListV1 } from '~/api/orders/operations'
import { expressApplyAirLargeVolumeMeasure, type PackingMethod, prePackage } from '~/api/shipping/choice'
import { filingStatus } from '~/api/shipping/codes'
import { expressSaveBufferMaterialSelection } from '~/api/shipping/reinforcement'
import { preferences } from '~/device/preferences'
import { chooseAddress } from '~/features/address/chooseAddress'
import { fillInRealName } from '~/features/address/fillInRealName'
import { openDeclaringAddressListPage } from '~/features/address/openers'
import { openOrderDetailPage, openSubOrderDetailPage } from '~/features/orders/openers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { type Goods, goods as onSale } from '~backend/catalogue/goods'
import type { Market, Shopper } from '~backend/market'
import { inPayer } from '~backend/otherApps/testing'
import { addressesOf } from '~backend/people/account/addresses'
import { identitiesOf } from '~backend/people/account/identities'
import { ordersOf } from '~backend/people/orders'
import type { Order, OrderItem } from '~backend/people/orders/order'
import { arePhotosConfirmed, hasOpenComplaint } from '~backend/people/orders/warehouse/examination'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { openLogisticsConfirmPage, showPreShipmentConfirmSheet, showReinforcementSheet } from '../openers'
import { FreightPayment } from '../pay/FreightPayment'
import { LinePicker } from './LinePicker'
import { ShippingChoice } from './ShippingChoice'
import { ShippingSubmission } from './ShippingSubmission'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/address/chooseAddress'))
vi.mock(import('~/features/address/fillInRealName'))
vi.mock(import('~/features/address/openers'))
vi.mock(import('~/features/orders/openers'))
vi.mock(import('../openers'))
vi.mock('~backend/people/orders/warehouse/examination', async (original) => ({
  ...(await original<object>()),
  hasOpenComplaint: vi.fn(() => false),
  arePhotosConfirmed: vi.fn(() => true),
}))

const phone = '13800001115'
let market: Market
let payment: FreightPayment | undefined
beforeEach(async () => {
  preferences.clear()
  payment = undefined
  takeToast()
  vi.mocked(showConfirmDialog).mockReset().mockResolvedValue(true)
  vi.mocked(showPreShipmentConfirmSheet).mockResolvedValue(true)
  vi.mocked(openLogisticsConfirmPage)
    .mockReset()
    .mockImplementation(async (args) => {
      payment = new FreightPayment(args)
      return false
    })
  market = startMockBackEnd()
  await signInAs(phone)
})

const shopper = () => market.shoppers.get(phone) as Shopper

/** Place 0 is a merge of two orders, place 1 a single one. */
async function stored(index = 0) {
  const { list } = await orderGetListV1({ order_status: '30', page: 1 })
  const choice = new ShippingChoice(list.filter(({ can_choose_express }) => can_choose_express)[index]?.order_sn ?? '')
  await waitUntil(() => Boolean(choice.info || choice.pricing.failure))
  const leave = vi.fn()
  const departure = new ShippingSubmission(choice, leave)
  return { choice, departure, leave }
}

const take = (choice: ShippingChoice, title: string) => {
  const line = choice.info?.express_list.find((one) => one.title === title)
  if (!line) throw new RangeError(`no shipping method is called ${title}`)
  return new LinePicker(choice).chooseLine(line)
}
const reinforce = (choice: ShippingChoice, types: string) => {
  vi.mocked(showReinforcementSheet).mockResolvedValueOnce(types)
  return choice.reinforce()
}

const of = (name: string) => onSale.find(({ kind }) => kind.department.nameZh === name) as Goods
const ours = (choice: ShippingChoice) => take(choice, '翔澜通专线')
const post = (choice: ShippingChoice) => take(choice, 'EMS')
test('shipping methods show their facts, and closed ones say what would help', async () => {
  const { choice } = await stored(1)
  const order = ordersOf(shopper()).findOrRefuse(choice.order_sn)
  const [item] = order.items as [OrderItem]
  order.items = [
    { ...item, goods: of('手办模型'), price: 9000 },
    { ...item, goods: of('漫画书籍') },
  ]
  await choice.pricing.refresh()
  const methodNamed = (title: string) => choice.info?.express_list.find((line) => line.title === title)
  expect(methodNamed('EMS')?.desc).toMatch(/^4–7天送达\n关税自付约\d+元，无保价$/)
  expect(methodNamed('海运包裹')?.desc).toMatch(/不承运食品$/)
  expect(methodNamed('书籍光盘专线')).toMatchObject({
    desc: '8–14天送达',
    msg: '仅限书籍和光盘',
    sub_title: expect.stringContaining(`/split_order/apply?order_sn=${order.sn}`),
  })
})

test('quickly changed options are all included in the final price', async () => {
  const { choice, departure } = await stored()
  await ours(choice)
  const plain = Number(choice.route?.zh_shipping_fee_jp)
  void choice.insure()
  void choice.insure(false)
  void choice.insure()
  await departure.submit()
  expect(openLogisticsConfirmPage).not.toHaveBeenCalled()
  await waitUntil(() => choice.pricing.isCurrent)
  expect([choice.isInsured, Number(choice.route?.zh_shipping_fee_jp)]).toEqual([
    true,
    plain + Number(choice.route?.insure_fee_jp),
  ])
})

test('choosing a shipping method that is always insured includes the insurance in its price', async () => {
  const { choice } = await stored(1)
  for (const item of ordersOf(shopper()).findOrRefuse(choice.order_sn).items) item.isLarge = true
  await choice.pricing.refresh()
  const sent = vi.spyOn(globalThis, 'fetch')
  await take(choice, '翔澜通大件专线（海运）')
  expect(sent.mock.lastCall?.[0]).toContain('use_insure=true')
})

test('a closed shipping method can be chosen by one tap once it opens', async () => {
  const { choice } = await stored()
  await expressApplyAirLargeVolumeMeasure({ order_sn: choice.order_sn })
  await choice.pricing.refresh()
  await post(choice)
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].content).toContain('测量中')
  market.ahead = 3 * 60_000
  await post(choice)
  expect(choice.route?.type).toBe('JP_EMS')
})

test.each([
  ['a tapped port of a closed shipping method is chosen if it has opened', filingStatus.passed, 'TJHTT_CC', undefined],
  [
    'a tapped port of a closed shipping method is refused if only another has opened',
    filingStatus.inReview,
    undefined,
    '当前不可选天津口岸',
  ],
])('%s', async (_, atTianjin, type, refusal) => {
  const { choice } = await stored(1)
  const { items } = ordersOf(shopper()).findOrRefuse(choice.order_sn)
  const fileAll = (filings: OrderItem['filings']) => {
    for (const item of items) Object.assign(item, { filings, goods: of('手办模型') })
  }
  fileAll({ NBHTT_CC: filingStatus.inReview, TJHTT_CC: filingStatus.inReview })
  await choice.pricing.refresh()
  fileAll({ NBHTT_CC: filingStatus.passed, TJHTT_CC: atTianjin })
  await new LinePicker(choice).choosePort('TJHTT_CC')
  expect([choice.route?.type, vi.mocked(showConfirmDialog).mock.lastCall?.[0].title]).toEqual([type, refusal])
})

test("verifying the user's name for a shipping method also chooses it", async () => {
  const { choice } = await stored(1)
  const identities = identitiesOf(shopper())
  const identity = identities.list[0] as RealNameRecord
  identities.remove(identity.id)
  await choice.pricing.refresh()
  vi.mocked(fillInRealName).mockImplementationOnce(async () => identities.save(identity))
  await ours(choice)
  expect(choice.route?.title).toBe('翔澜通专线')
})

test("a chosen shipping method is dropped once it can't take the parcel", async () => {
  const { choice, departure } = await stored()
  await ours(choice)
  await expressApplyAirLargeVolumeMeasure({ order_sn: choice.order_sn })
  await choice.pricing.refresh()
  await departure.submit()
  expect([choice.route, takeToast()]).toEqual([undefined, '订单测量中，完成后才能操作'])
  expect(choice.info?.express_list.map(({ can_select }) => can_select)).not.toContain(1)
  expect(openLogisticsConfirmPage).not.toHaveBeenCalled()
})

test('a reinforcement that makes the parcel too heavy is refused and undone', async () => {
  const { choice } = await stored(1)
  ordersOf(shopper()).findOrRefuse(choice.order_sn).grams = 1900
  await choice.pricing.refresh()
  await take(choice, '航空小包')
  const routeBefore = choice.route
  await reinforce(choice, '3')
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].content).toBe('包裹重量2.1kg，超过该物流的上限2kg')
  expect([choice.reinforcement, choice.route]).toEqual(['1', routeBefore])
  // The refused reinforcement wasn't stored: a page opened later can choose the same shipping method.
  await take((await stored(1)).choice, '航空小包')
  expect(vi.mocked(showConfirmDialog)).toHaveBeenCalledOnce()
  await reinforce(choice, '2')
  expect([choice.reinforcement, choice.route?.order_weight]).toEqual(['2', '1960'])
  const filled = { order_sn: choice.order_sn, express_type: 'JP_MAIL_AIR', reinforce_type: '2' }
  await expect(expressSaveBufferMaterialSelection({ ...filled, materials: [{ code: 'foam', qty: 1 }] })).rejects.toThrow(
    '上限2kg',
  )
})

test('an order submitted in another window is neither submitted nor paid again', async () => {
  const [here, there] = [await stored(), await stored()]
  for (const { choice, departure } of [here, there]) {
    await ours(choice)
    await departure.submit()
  }
  inPayer('done')
  expect(await payment?.pay()).toBe(true)
  await here.departure.submit()
  await waitUntil(() => Boolean(here.choice.pricing.failure))
  expect(here.choice.pricing.failure).toBe('该订单已申请发货')
})

/** Obstacles to a payment: how each comes about, what the user reads, and which page opens, if any. */
const obstacles: [name: string, arise: (order: Order) => unknown, says: string, wayOn: () => Mock | undefined][] = [
  [
    'submitting asks for the name of a user without verification',
    () => {
      for (const { id } of identitiesOf(shopper()).list) identitiesOf(shopper()).remove(id)
    },
    '翔澜通专线根据海关要求，需要提供收货人身份证信息',
    () => vi.mocked(fillInRealName),
  ],
  [
    'submitting warns if another parcel of the same consignee is at customs',
    (order) => {
      order.address = ordersOf(shopper()).all.find(({ stage, hold }) => stage === 'customs' && !hold)?.address
    },
    '已有1个收件人相同订单正在清关中',
    () => vi.mocked(openDeclaringAddressListPage),
  ],
  [
    'submitting asks about unconfirmed photos',
    () => vi.mocked(arePhotosConfirmed).mockReturnValue(false),
    '您的订单还有开箱照片尚未确认',
    () => undefined,
  ],
  [
    'submitting warns if a seller has sent a wrong item',
    ({ items: [item] }) => {
      if (item) item.photos = { count: 0, takenAt: Date.now(), wrongItem: of('漫画书籍') }
      vi.mocked(arePhotosConfirmed).mockReturnValue(false)
    },
    '如直接选择国际物流视为您接受寄来的商品',
    () => undefined,
  ],
  [
    'submitting offers insurance for expensive goods',
    (order) => {
      for (const item of order.items) item.price = 20_500
      order.items.splice(1)
    },
    '您的订单价值超过20000日元',
    () => undefined,
  ],
]

test.each(obstacles)('%s', async (_, arise, says, wayOn) => {
  const { choice, departure } = await stored(1)
  arise(ordersOf(shopper()).findOrRefuse(choice.order_sn))
  await choice.pricing.refresh()
  await ours(choice)
  await departure.submit()
  expect(vi.mocked(showConfirmDialog).mock.calls.map(([{ content }]) => content)).toContainEqual(expect.stringContaining(says))
  const page = wayOn()
  if (page) expect(page).toHaveBeenCalled()
  // Once the user has confirmed the photos, the same tap leads to the payment.
  vi.mocked(arePhotosConfirmed).mockReturnValue(true)
  if (!page && !payment) await departure.submit()
  expect(Boolean(payment)).toBe(!page)
})

test('photos taken after the page has loaded must also be confirmed', async () => {
  const { choice, departure } = await stored(1)
  await ours(choice)
  vi.mocked(arePhotosConfirmed).mockReturnValueOnce(false)
  vi.mocked(showConfirmDialog).mockResolvedValue(false)
  await departure.submit()
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].title).toBe('请确认开箱照片')
  expect(payment).toBeUndefined()
})

test('查看照片 opens the part of a merged order whose photos wait for an answer', async () => {
  const { choice, departure } = await stored()
  const [, part] = ordersOf(shopper()).findOrRefuse(choice.order_sn).children
  const [item] = part?.items ?? []
  if (item) item.photos = { count: 0, takenAt: Date.now(), wrongItem: of('漫画书籍') }
  await ours(choice)
  vi.mocked(arePhotosConfirmed).mockReturnValueOnce(false)
  vi.mocked(showConfirmDialog).mockResolvedValue(false)
  await departure.submit()
  expect(openSubOrderDetailPage).toHaveBeenCalledWith({ order_sn: part?.sn })
})

test('a user who skips unconfirmed photos is only asked once', async () => {
  const { choice, departure } = await stored(1)
  vi.mocked(arePhotosConfirmed).mockReturnValue(false)
  await choice.pricing.refresh()
  await ours(choice)
  await departure.submit()
  const questions = vi.mocked(showConfirmDialog).mock.calls.filter(([{ title }]) => title === '请确认开箱照片')
  vi.mocked(arePhotosConfirmed).mockReturnValue(true)
  expect([questions.length, Boolean(payment)]).toEqual([1, true])
})

test('after a merge, the app asks about photos only once the parcel can leave', async () => {
  const { order_sn } = (await stored()).choice
  const choice = new ShippingChoice(order_sn, { count: 2 })
  vi.mocked(arePhotosConfirmed).mockReturnValue(false)
  await waitUntil(() => choice.pricing.isCurrent)
  await ours(choice)
  const departure = new ShippingSubmission(choice, () => {})
  const wasAsked = () => vi.mocked(showConfirmDialog).mock.calls.some(([{ title }]) => title === '请确认开箱照片')
  market.faults = [{ path: '/Express/expressCheck', kind: 'refuse', times: 1 }]
  await departure.submit()
  expect([wasAsked(), Boolean(payment)]).toEqual([false, false])
  await waitUntil(() => choice.pricing.isCurrent)
  await departure.submit()
  vi.mocked(arePhotosConfirmed).mockReturnValue(true)
  expect([wasAsked(), Boolean(payment)]).toEqual([true, true])
})

test.each([true, false])("a merged order's reinforcement is only sent if the back end has selected it: %s", async (selected) => {
  const { order_sn } = (await stored()).choice
  const choice = new ShippingChoice(order_sn, { count: 2 })
  await waitUntil(() => choice.pricing.isCurrent)
  await post(choice)
  await reinforce(choice, '2')
  const { pricing, info } = choice
  const express_list = (info?.express_list ?? []).map((line) => ({
    ...line,
    reinforce_info: line.reinforce_info && { ...line.reinforce_info, selected },
  }))
  if (pricing.value) pricing.applyPrices({ ...pricing.value, express_list })
  expect(choice.options?.reinforce_type).toBe(selected ? '2' : undefined)
})

test('a parcel that would wait at customs can go to another consignee', async () => {
  const { choice, departure } = await stored(1)
  const order = ordersOf(shopper()).findOrRefuse(choice.order_sn)
  order.address = ordersOf(shopper()).all.find(({ stage, hold }) => stage === 'customs' && !hold)?.address
  await choice.pricing.refresh()
  await ours(choice)
  const other = (await userGetAddress({})).find(({ consignee }) => consignee !== order.address?.consignee)
  vi.mocked(openDeclaringAddressListPage).mockResolvedValueOnce(other && { ...other, is_match: false, idcard_num: '' })
  await departure.submit()
  expect([choice.info?.order_address?.id, order.address?.id]).toEqual([other?.id, other?.id])
})

test('a parcel only leaves once all reminders are ticked', async () => {
  vi.mocked(showPreShipmentConfirmSheet).mockResolvedValue(undefined)
  const { choice, departure } = await stored()
  await post(choice)
  await departure.submit()
  const { reminders } = vi.mocked(showPreShipmentConfirmSheet).mock.lastCall?.[0] ?? {}
  expect(reminders?.map(({ title }) => title)).toContain('如产生关税，由收件人自行缴纳')
  expect(payment).toBeUndefined()
})

test('after a request for packing first, no message about closed shipping methods shows', async () => {
  const { choice, departure, leave } = await stored()
  await choice.choosePacking(choice.methods[1] as PackingMethod)
  await post(choice)
  await departure.submit()
  await waitUntil(() => !choice.pricing.isLoading)
  expect([leave.mock.calls.length, takeToast()]).toEqual([1, undefined])
})

test('a request for packing first whose response was lost opens the order, which shows its state', async () => {
  const { choice, departure, leave } = await stored()
  await choice.choosePacking(choice.methods[1] as PackingMethod)
  await post(choice)
  loseResponseOf('/Express/applyPrePackageService', 2)
  await departure.submit()
  expect(leave).toHaveBeenCalledOnce()
  expect(openOrderDetailPage).toHaveBeenLastCalledWith({ order_sn: choice.order_sn })
})

test('expensive goods are only offered insurance before they are packed', async () => {
  const { choice, departure } = await stored(1)
  const order = ordersOf(shopper()).findOrRefuse(choice.order_sn)
  for (const item of order.items) item.price = 20_500
  order.items.splice(1)
  const advises = (content: unknown) => String(content).includes('建议选择顺丰保价')
  vi.mocked(showConfirmDialog).mockImplementation(async ({ content }) => !advises(content))
  await choice.choosePacking(choice.methods[1] as PackingMethod)
  await ours(choice)
  await departure.submit()
  market.ahead = 3 * 60_000
  const packed = await stored(1)
  await packed.departure.submit()
  expect([packed.choice.isPacked, Boolean(payment)]).toEqual([true, true])
  expect(vi.mocked(showConfirmDialog).mock.calls.filter(([{ content }]) => advises(content))).toHaveLength(1)
})

test('without an address, submitting lets the user choose one, which shows at once', async () => {
  const { choice, departure } = await stored()
  const [address] = await userGetAddress({})
  for (const { id } of await userGetAddress({})) addressesOf(shopper()).remove(id)
  vi.mocked(chooseAddress).mockImplementationOnce(async () => {
    if (address) addressesOf(shopper()).save({ ...address })
    return address
  })
  ordersOf(shopper()).findOrRefuse(choice.order_sn).address = undefined
  await choice.pricing.refresh()
  await ours(choice)
  await departure.submit()
  expect(address?.mobile).toBeTruthy()
  expect(choice.info?.order_address?.mobile).toBe(address?.mobile)
  expect(openLogisticsConfirmPage).not.toHaveBeenCalled()
})

test.each([true, false])('an open complaint asks for consent before the payment: %s', async (agrees) => {
  vi.mocked(hasOpenComplaint).mockReturnValue(true)
  const { choice, departure } = await stored()
  await ours(choice)
  vi.mocked(showConfirmDialog).mockResolvedValue(agrees)
  await departure.submit()
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].content).toContain('该订单有异常反馈正在处理')
  expect(Boolean(payment)).toBe(agrees)
  vi.mocked(hasOpenComplaint).mockReturnValue(false)
})

test('packing methods and the declared value that failed to load come with the next prices', async () => {
  market.faults = ['getPackageMethod', 'getOrderDeclareInfo'].map((name) => ({
    path: `/Express/${name}`,
    kind: 'drop',
    times: 1,
  }))
  const { choice } = await stored()
  expect([choice.methods, choice.declaration.total]).toEqual([[], undefined])
  await choice.pricing.refresh()
  expect(choice.methods.map(({ type }) => type)).toContain(prePackage)
  await waitUntil(() => Number(choice.declaration.total) > 0)
})

test('the declared value that failed to load comes with the choice of a route, even if the prices stay', async () => {
  market.faults = [{ path: '/Express/getOrderDeclareInfo', kind: 'refuse', times: 1 }]
  const { choice } = await stored()
  expect(choice.declaration.total).toBeUndefined()
  await choice.chooseRoute('JP_EMS')
  await waitUntil(() => Number(choice.declaration.total) > 0)
})
