import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { Opened } from '~/navigation/opener'
import ConfirmDialog from '~/ui/feedback/ConfirmDialog'
import { GoodsFetchingLoader } from '~/ui/state/GoodsFetchingLoader'
import type { PaymentQuestionArgs } from './askWhetherPaid'
import { hasArrived } from './begunPayments'

/** Answers by itself once the money is there, so that nobody has to decide who only waits. */
export default observer(function PaymentQuestion({ begun, reason, ...opened }: Opened<PaymentQuestionArgs, boolean>) {
  const { close } = opened
  useEffect(() => {
    const look = () => hasArrived(begun).then((isPaid) => isPaid && close(true))
    // A lost answer counts as "not yet", and the question is asked again.
    const timer = setInterval(() => look().catch(() => {}), 2000)
    return () => clearInterval(timer)
  }, [begun, close])
  return (
    <ConfirmDialog
      {...opened}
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
      // The back button doesn't call the payment off.
      backCloses={false}
    />
  )
})
