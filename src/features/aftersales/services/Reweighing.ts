import { orderHolds } from '~/api/orders/status'
import { valueAddServiceReweighServicePreview } from '~/api/payment/paymentSheet'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { balanceUse } from '~/stores/user/balanceUse'
import { Query } from '~/ui/state/Query'
import { nullIfRequested } from '../alreadyRequested'

export class Reweighing {
  readonly offer
  private usesBalance = balanceUse.isOnAtStart

  constructor(
    private readonly order_sn: string,
    private readonly close: () => void,
  ) {
    const ask = async () => {
      const { usesBalance } = this
      const offer = await valueAddServiceReweighServicePreview({ order_sn, use_balance_deduct: usesBalance })
      return { ...offer, deducted: usesBalance ? (offer.user_balance_info?.can_deduct_jp ?? 0) : 0 }
    }
    this.offer = new Query(() => nullIfRequested(order_sn, orderHolds.reweighing, ask), 'order')
  }

  readonly pay = oneAtATime(async () => {
    const { order_sn, usesBalance } = this
    // The page behind the payment sheet shows the sum with or without the balance, as the sheet does.
    const onUseBalance = (isUsed: boolean) => {
      this.usesBalance = isUsed
      void this.offer.refresh()
    }
    const { value, request } = this.offer
    const due = value?.pay_amount_jp && !request.isStale ? value : undefined
    const isPaid = await showPaymentMethodSheet({ mode: 'reweigh', order_sn, due, usesBalance, onUseBalance })
    if (isPaid) this.close()
    else await this.offer.refresh()
  })
}
