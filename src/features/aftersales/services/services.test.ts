import { beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { valueAddServiceGetOrderValueAddServiceList } from '~/api/aftersales/services'
import { preferences } from '~/device/preferences'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { balanceUse } from '~/stores/user/balanceUse'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import type { Market } from '~backend/market'
import { ordersOf } from '~backend/people/orders/index'
import { isReadyToPack } from '~backend/people/orders/order'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { OutgoingPhotos } from './OutgoingPhotos'
import { Reweighing } from './Reweighing'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/payment/openers'))

let market: Market
let order_sn: string
const close = vi.fn()
beforeEach(async () => {
  vi.clearAllMocks()
  preferences.clear()
  market = startMockBackEnd()
  await signInAs('13800001111')
  await userGetPersonalInfo({})
  const [shopper] = market.shoppers.values()
  order_sn = (shopper && ordersOf(shopper).all.find((one) => isReadyToPack(one) && !one.madeBy)?.sn) ?? ''
})

const answer = (...answers: boolean[]) => {
  for (const one of answers) vi.mocked(showConfirmDialog).mockResolvedValueOnce(one)
}
const lastQuestion = () => vi.mocked(showConfirmDialog).mock.lastCall?.[0].content
const isOffered = async () => (await valueAddServiceGetOrderValueAddServiceList({ order_sn }))[0]?.can_select

test("outgoing photos need the user's consent, and can be requested again after a refusal", async () => {
  const photos = new OutgoingPhotos(order_sn, close)
  answer(false)
  await photos.apply()
  expect(await isOffered()).toBe(true)

  answer(true, true)
  market.faults = [{ path: '/ValueAddService/applyOutgoingImage', kind: 'refuse', message: '仓库休息中', times: 1 }]
  await photos.apply()
  expect([lastQuestion(), close.mock.calls.length, await isOffered()]).toEqual(['仓库休息中', 0, true])

  answer(true, true)
  await photos.apply()
  expect([lastQuestion(), await isOffered()]).toEqual([expect.stringContaining('申请成功'), false])
  expect(close).toHaveBeenCalledExactlyOnceWith(true)
})

test("a reweighing remembers the user's choice to pay from the balance", async () => {
  balanceUse.choosePolicy(2)
  const reweighing = new Reweighing(order_sn, close)
  await waitUntil(() => Boolean(reweighing.offer.value))
  expect(reweighing.offer.value).toMatchObject({ pay_amount_jp: '200', deducted: 0 })
  vi.mocked(showPaymentMethodSheet).mockImplementationOnce(async (request) => {
    if (request.mode === 'reweigh') request.onUseBalance(true)
    // The page shows the new sum while the sheet is still open.
    await waitUntil(() => reweighing.offer.value?.deducted === 200)
    return undefined
  })
  await reweighing.pay()
  expect(reweighing.offer.value).toMatchObject({ pay_amount_jp: '0', deducted: 200 })
  await reweighing.pay()
  expect(showPaymentMethodSheet).toHaveBeenLastCalledWith(expect.objectContaining({ usesBalance: true }))
  expect(close).not.toHaveBeenCalled()
})
