import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { LayerProps } from '~/navigation/opener'
import ConfirmDialog from '~/ui/feedback/ConfirmDialog'
import { GoodsFetchingLoader } from '~/ui/state/GoodsFetchingLoader'
import type { PaymentQuestionArgs } from './askWhetherPaid'
import { checkPendingPayment } from './pendingPayments'

/** Closes by itself once the payment has arrived, so the user can also just wait. */
export default observer(function PaymentQuestion({
  pendingPayment,
  reason,
  close,
  layer,
}: LayerProps<PaymentQuestionArgs, boolean>) {
  useEffect(() => {
    const check = () => checkPendingPayment(pendingPayment).then((isPaid) => isPaid && close(true))
    // After a lost response, the payment counts as missing, and the back end is asked again.
    const timer = setInterval(() => check().catch(() => {}), 2000)
    return () => clearInterval(timer)
  }, [pendingPayment, close])
  return (
    <ConfirmDialog
      close={close}
      layer={layer}
      title="正在检查支付结果"
      content={
        <div className="whole-words grid justify-items-center gap-16 pt-12">
          <GoodsFetchingLoader message="" />
          <p>
            {reason}
            <br />
            如果已经付款，请点击“已完成支付”
          </p>
        </div>
      }
      cancelText="取消支付"
      confirmText="已完成支付"
      // The back button would cancel the payment, so it doesn't close this question.
      backCloses={false}
    />
  )
})
