import { expect, test, vi } from 'vitest'
import type { ChargeRow } from '~/api/orders/chargeRow'
import { orderCombineOrder, orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import { expressSaveBufferMaterialSelection } from '~/api/shipping/reinforcement'
import { preferences } from '~/device/preferences'
import { type CouponChoice, showCouponPickerSheet } from '~/features/coupons/openers'
import { findPendingPayment } from '~/features/payment/pendingPayments'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { parseAmount } from '~/ui/text/price/amounts'
import { toYuan } from '~backend/catalogue/prices/money'
import { type Random, randomFrom } from '~backend/catalogue/random'
import type { Shopper } from '~backend/market'
import { payerGetBill } from '~backend/otherApps/payer'
import { inPayer } from '~backend/otherApps/testing'
import { ordersOf } from '~backend/people/orders'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { LinePicker } from './choice/LinePicker'
import { ShippingChoice } from './choice/ShippingChoice'
import { ShippingSubmission } from './choice/ShippingSubmission'
import { defaultRouteCode, isSelectable, type ShippingRoute } from './lines/routes'
import { openLogisticsConfirmPage, showPreShipmentConfirmSheet, showReinforcementSheet } from './openers'
import { FreightPayment } from './pay/FreightPayment'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/address/openers'))
vi.mock(import('~/features/orders/openers'))
vi.mock(import('~/features/payment/openers'))
vi.mock(import('~/features/coupons/openers'))
vi.mock(import('./openers'))

const phone = '13800001115'

/** Picks an order that can be shipped: a usual one, one that is made large, or a merge of several. */
async function someOrder(random: Random, shopper: Shopper) {
  const { list } = await orderGetListV1({ order_status: '30', page: 1 })
  const free = list.filter(({ can_choose_express }) => can_choose_express)
  const light = free.filter(({ can_combine_order, pay_amount_jp }) => can_combine_order && parseAmount(pay_amount_jp) < 6000)
  const { order_sn } = random.oneOf(free)
  const order = ordersOf(shopper).findOrRefuse(order_sn)
  if (random.percent(40) && light.length > 1) {
    const order_sns = light.slice(0, 2).map((one) => one.order_sn)
    return new ShippingChoice(await orderCombineOrder({ order_sns, user_address_id: '' }), { code: 'JP_EMS', count: 2 })
  }
  if (random.percent(25) && !order.packed) {
    for (const item of order.items) item.isLarge = true
    order.grams = 22_000
  }
  return new ShippingChoice(order_sn)
}

async function choose(choice: ShippingChoice, random: Random) {
  const { route, order_sn, info, methods } = choice
  const line = info && random.oneOf(info.express_list)
  const port = line?.children.find(isSelectable)
  const types = random.oneOf(['1', '2', '3', '3,31', '3,31,32', '4'])
  const steps: (() => unknown)[] = [
    () => line && new LinePicker(choice).chooseLine(line),
    () => port && choice.chooseRoute(port.type),
    () => choice.insure(random.percent(60)),
    () => choice.chooseStairs(random.percent(60)),
    () => methods.length && choice.choosePacking(random.oneOf(methods)),
    () => {
      vi.mocked(showReinforcementSheet).mockResolvedValue(types)
      return choice.reinforce()
    },
    async () => {
      const reinforce_type = choice.reinforcement ?? '1'
      if (!route || reinforce_type === '1' || choice.isPacked) return
      const materials = [{ code: random.oneOf(['cushion', 'paper', 'foam']), qty: random.integer(1, 3) }]
      await expressSaveBufferMaterialSelection({ order_sn, express_type: route.type, reinforce_type, materials })
      await choice.pricing.refresh()
    },
  ]
  await random.oneOf(steps)()
}

async function pay(payment: FreightPayment, random: Random) {
  const steps = [
    () => payment.choosePoints(random.percent(50)),
    () => payment.chooseBalance(random.percent(50)),
    () => payment.chooseMethod(random.oneOf(payment.pricing.value?.pay_type_list ?? [])),
    () => payment.chooseCoupon(),
  ]
  await random.oneOf(steps)()
}

/** Sometimes it doesn't wait for the price after each, as hasty users do. */
async function doSome(random: Random, act: () => Promise<unknown>) {
  const acts: Promise<unknown>[] = []
  for (let left = random.integer(2, 9); left > 0; left--) {
    acts.push(act())
    if (random.percent(60)) await acts.at(-1)
  }
  await Promise.all(acts)
}

const yenIn = ({ text }: ChargeRow) => Number(text?.value.replace(/<.*?>|[^-\d]/g, '') || 0)
const sumOf = (rows: ChargeRow[]) => rows.reduce((sum, row) => sum + yenIn(row), 0)
const total = '费用合计'

/** The random seeds. Some of them have large goods carried upstairs. */
const shoppers = Array.from({ length: 24 }, (_, index) => `shopper ${index + 40}`)

test.each(shoppers)('choice, bill and payment show the same sum after random steps: %s', async (seed) => {
  const random = randomFrom(seed)
  preferences.clear()
  const market = startMockBackEnd()
  await signInAs(phone)
  vi.mocked(showPreShipmentConfirmSheet).mockResolvedValue(true)
  const choice = await someOrder(random, market.shoppers.get(phone) as Shopper)
  await waitUntil(() => choice.pricing.isCurrent)

  vi.mocked(showConfirmDialog).mockImplementation(async () => random.percent(70))
  await doSome(random, () => choose(choice, random))
  await waitUntil(() => choice.pricing.isCurrent)
  const normal = choice.methods[0]
  if (normal) await choice.choosePacking(normal)
  if (!choice.route) await choice.chooseRoute(choice.info?.express_list.map(defaultRouteCode).find(Boolean))
  const route = choice.route as ShippingRoute
  const chosen = Number(route.zh_shipping_fee_jp)
  expect([chosen > 0, sumOf(route.charge_details)]).toEqual([true, chosen])

  let payment: FreightPayment | undefined
  vi.mocked(openLogisticsConfirmPage).mockImplementation(async (args) => {
    payment = new FreightPayment(args)
    return false
  })
  // Declines offers such as insurance, since they would change the price.
  vi.mocked(showConfirmDialog).mockImplementation(
    async ({ confirmText }) => !['添加保价', '改收件人'].includes(confirmText ?? ''),
  )
  await new ShippingSubmission(choice, () => {}).submit()
  if (!payment) throw new Error('the payment page did not open')
  vi.mocked(showCouponPickerSheet).mockImplementation(async ({ readOffer, onChoose }: CouponChoice) => {
    await onChoose(random.oneOf([undefined, ...(readOffer()?.available_coupon_list ?? [])]))
  })
  const paying = payment
  await doSome(random, () => pay(paying, random))
  const [own] = paying.pricing.value?.pay_type_list ?? []
  if (paying.isForFriend && own) await paying.chooseMethod(own)
  const rows = paying.bill?.charge_details ?? []
  const due = Number(paying.bill?.zh_shipping_fee_jp)
  expect(rows.filter(({ title }) => title === total).map(yenIn)).toEqual([chosen])
  expect(sumOf(rows.filter(({ title }) => title !== total))).toBe(due)

  const amounts: string[] = []
  inPayer(async (pay) => {
    const { out_trade_id = '' } = findPendingPayment({ kind: 'express', order_sn: choice.order_sn }) ?? {}
    amounts.push((await payerGetBill({ out_trade_id })).amount)
    await pay()
    return 'done'
  })
  expect(await paying.pay()).toBe(true)
  expect(amounts).toEqual(due ? [toYuan(due).toFixed(2)] : [])
  const { parcel_info } = await orderGetDetailV2({ order_sn: choice.order_sn })
  expect(parcel_info).toMatchObject({ express_type: route.type, shipping_fee_jp: String(due) })
})
