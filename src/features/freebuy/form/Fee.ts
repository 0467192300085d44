import { type FreePurchaseFee, freePurchaseGetServiceFee } from '~/api/freebuy/freePurchase'
import { makeState } from '~/device/makeState'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** How long the user may pause while he types a price. */
const pause = 1000
/** Tells which discounts there are before a price is known. */
const anyPrice = 200

/** What the service takes for one piece. An old fee never stands beside a new price. */
export class Fee {
  value?: FreePurchaseFee
  private readonly answer = new NewestAnswer()
  private timer?: ReturnType<typeof setTimeout>

  constructor() {
    makeState(this)
  }

  /** Asks once the user has stopped typing. */
  askSoon(price: number) {
    this.forget()
    this.timer = setTimeout(() => price > 0 && this.ask(price), pause)
  }

  ask(price: number) {
    this.forget()
    return this.answer.ask(
      () => freePurchaseGetServiceFee({ price_jp: price || anyPrice, buy_count: '1' }),
      (fee) => {
        this.value = price ? fee : withoutSums(fee)
      },
      (error) => showToastMessage(messageOf(error)),
    )
  }

  private forget() {
    clearTimeout(this.timer)
    this.answer.drop()
    this.value = withoutSums(this.value)
  }

  dispose() {
    clearTimeout(this.timer)
    this.answer.drop()
  }
}

const withoutSums = (fee?: FreePurchaseFee) => fee && { ...fee, service_fee_jp: 0, org_service_fee_jp: 0 }
