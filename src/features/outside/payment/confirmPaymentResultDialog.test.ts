import { expect, test, vi } from 'vitest'
import type { PaymentKind } from '~/api/pay'
import { payerPay } from '~/api/payer'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { beginPayment } from '~backend/families/pay'
import { useStandInBackEnd } from '~backend/testing'
import { confirmPaymentResultDialog } from './confirmPaymentResultDialog'

vi.mock('~/ui/feedback/confirm')

test.each<[says: string, isPaid: boolean, kind: PaymentKind, canStillBePaid: boolean]>([
  ['paid', true, 'recharge', true],
  ['not paid', false, 'recharge', false],
  ['not paid', false, 'express', false],
  ['not paid', false, 'order', true],
])('%s (%s), for %s: the payment stays open: %s', async (_, isPaid, kind, canStillBePaid) => {
  const { out_trade_id } = beginPayment(useStandInBackEnd(), '1', { title: '充值', amount: 1, onPaid() {} })
  vi.mocked(showConfirmDialog).mockResolvedValue(isPaid)
  expect(await confirmPaymentResultDialog({ order_sn: '', out_trade_id, kind })).toBe(isPaid)
  const paying = payerPay({ out_trade_id })
  await (canStillBePaid ? paying : expect(paying).rejects.toThrow('订单已关闭'))
})
