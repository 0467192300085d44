import { orderCheckOrderPayment, type PaymentKind, payCancelPay, payCancelPayValueAddServicePic } from '~/api/pay'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { withLoading } from '~/ui/feedback/feedback'

interface LostPayment {
  order_sn: string
  out_trade_id?: string
  kind: PaymentKind
  /** Pays for photos of the goods, which have a cancellation of their own. */
  isPictureService?: boolean
}

/** After an `sdkError`: asks the user whether the payment went through, and tells the back end. Answers what the user said. */
export async function confirmPaymentResultDialog({ order_sn, out_trade_id = '', kind, isPictureService }: LostPayment) {
  const isPaid = await showConfirmDialog({
    title: '正在检查支付结果',
    content: '如果您已在支付应用中付款，请点击“已完成支付”',
    cancelText: '取消支付',
    confirmText: '已完成支付',
  })
  const question = { order_sn, out_trade_id, pay_type: kind }
  await withLoading(async () => {
    if (isPaid) await orderCheckOrderPayment(question)
    else if (kind !== 'order')
      await (isPictureService ? payCancelPayValueAddServicePic({ out_trade_id }) : payCancelPay(question))
  })
  return isPaid
}
