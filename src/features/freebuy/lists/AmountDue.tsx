import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { FreePurchaseOrder } from '~/api/freebuy/freePurchase'
import { tickingNow } from '~/device/clock'
import { orderActions } from '~/features/orders/orderActions'
import { Button } from '~/ui/input/Button'
import { useDeadline } from '~/ui/state/hooks/useDeadline'
import { PriceText } from '~/ui/text/price/PriceText'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { fullTime } from '~/ui/text/time/dates'
import { daysOrClock } from '~/ui/text/time/timeLeft'
import { payApplication } from './payApplication'

interface AmountDueProps {
  order: FreePurchaseOrder
  /** Whether the service has approved the application, so that the user can pay. */
  canPay: boolean
  onOver: () => unknown
}

export const AmountDue = observer(function AmountDue({ order, canPay, onOver }: AmountDueProps) {
  const { order_price_jp, order_price_rmb, updated_at, bottom_tips_desc, deadline } = order
  const isPayable = computed(() => canPay && deadline * 1000 - tickingNow() >= 1000).get()
  useDeadline(canPay ? deadline : undefined, onOver)
  return (
    <footer className={`mt-12 px-15 pb-12 ${isPayable ? 'bg-butter pt-12' : ''}`}>
      <div className={`flex items-end justify-between gap-12 ${isPayable ? '' : 'border-line border-t pt-12'}`}>
        <PriceText isSum amount={order_price_jp} yuan={order_price_rmb} prefix="合计" size={20} />
        <small className="shrink-0 text-12 text-slate">{fullTime(updated_at)}</small>
      </div>
      {bottom_tips_desc && <p className="mt-8 text-13 text-amber leading-19">{bottom_tips_desc}</p>}
      {canPay && (
        <div className="mt-12 flex flex-wrap items-center justify-end gap-8">
          <span className="mr-auto">
            <CountdownText end={deadline} icon always prefix="还剩 " format={daysOrClock} className="text-13 text-amber" />
          </span>
          <Button variant="secondary" size="small" onClick={() => orderActions.cancel(order)}>
            取消订单
          </Button>
          {isPayable && (
            <Button size="small" onClick={() => payApplication(order)}>
              去支付
            </Button>
          )}
        </div>
      )}
    </footer>
  )
})
