import { type FreePurchaseFee, freePurchaseGetServiceFee } from '~/api/freebuy/freePurchase'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

const typingPause = 1000
/** The price for requesting the discounts until the user has typed one. */
const anyPrice = 200

/** The service's fee for one piece of an item. When the price changes, the old fee disappears at once. */
export class Fee {
  value?: FreePurchaseFee
  private readonly request = new LatestRequest()
  private timer?: ReturnType<typeof setTimeout>

  constructor() {
    makeState(this)
  }

  loadSoon(price: number) {
    this.reset()
    this.timer = setTimeout(() => price > 0 && this.load(price), typingPause)
  }

  load(price: number) {
    this.reset()
    return this.request.send(
      () => freePurchaseGetServiceFee({ price_jp: price || anyPrice, buy_count: '1' }),
      (fee) => {
        this.value = price ? fee : withoutAmounts(fee)
      },
      (error) => showToastMessage(messageOf(error)),
    )
  }

  private reset() {
    clearTimeout(this.timer)
    this.request.cancel()
    this.value = withoutAmounts(this.value)
  }

  dispose() {
    clearTimeout(this.timer)
    this.request.cancel()
  }
}

const withoutAmounts = (fee?: FreePurchaseFee) => fee && { ...fee, service_fee_jp: 0, org_service_fee_jp: 0 }
