import { checkPaid } from '~/api/payment/pay'
import { delay } from '~/device/clock'
import { makeState } from '~/device/makeState'
import type { PaymentCheckArgs } from './openers'

export class PaymentCheck {
  secondsLeft = 5
  private readonly timer
  private isOver = false

  constructor(
    private readonly args: PaymentCheckArgs,
    private readonly onEnd: (isPaid: boolean) => void,
  ) {
    makeState(this)
    this.timer = setInterval(this.countDown, 1000)
    void this.pollUntilPaid()
  }

  dispose() {
    clearInterval(this.timer)
    this.isOver = true
  }

  private countDown() {
    console.debug(`[CheckPay] _startTimer ${this.secondsLeft}`)
    if (this.secondsLeft > 0) this.secondsLeft--
    else this.end(false)
  }

  private async pollUntilPaid() {
    while (this.secondsLeft > 0 && !this.isOver) {
      // After a lost response, the order counts as unpaid, and the back end is asked again.
      const isThere = await checkPaid(this.args).catch(() => false)
      if (isThere) return this.end(true)
      await delay(1000)
    }
  }

  private end(isPaid: boolean) {
    // Ignores a response that arrives after the countdown.
    if (this.isOver) return
    this.dispose()
    this.onEnd(isPaid)
  }
}
