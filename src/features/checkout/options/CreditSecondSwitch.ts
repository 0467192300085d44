import type { CreditSecondInfo } from '~/api/checkout/checkout'
import { makeState } from '~/device/makeState'
import { offAtFirst } from '~/stores/kept/PhoneValue'
import { UserValue } from '~/stores/kept/UserValue'
import type { Checkout } from '../Checkout'
import { showCreditSecondSwitchSheet } from '../openers'

/** Whether the robot buys unless the user says otherwise. */
export const robotByDefault = new UserValue('auto_purchase', offAtFirst)

/**
 * Has the robot buy the goods, or, where the user has a coupon for it, has them bought before those of others. Either way nobody reads a
 * remark.
 */
export class CreditSecondSwitch {
  info?: CreditSecondInfo
  private usesCoupon = false
  private isAutomatic = robotByDefault.value

  constructor(private readonly checkout: Checkout) {
    makeState(this)
  }

  /** The service looks at the goods first, so that no coupon can hurry them. */
  get isRobotAlone() {
    return this.checkout.kind.isReviewed === true
  }

  get isShown() {
    return Boolean(this.isRobotAlone ? this.info?.can_auto_purchase : this.info?.show_entry)
  }

  get isPossible() {
    return Boolean(this.info?.can_use || this.info?.can_auto_purchase)
  }

  get isOn() {
    return this.info?.can_use ? this.usesCoupon : this.isPossible && this.isAutomatic
  }

  get name() {
    return this.info?.can_use ? '秒切' : '自动代购'
  }

  /** What the last preview offers. */
  offer(info?: CreditSecondInfo) {
    this.info = info && { ...info, can_use: info.can_use && !this.isRobotAlone }
    // Bids and wishes keep the user's choice of the robot, which a later offer may grant.
    if (info && !this.isPossible && this.checkout.isOrderedNow) this.isAutomatic = false
  }

  /** What is on offer since other goods count as fragile: the choice begins anew. */
  offerAnew(info: CreditSecondInfo) {
    this.info = info
    this.usesCoupon = false
    this.isAutomatic = !info.can_use && info.can_auto_purchase && robotByDefault.value
  }

  async change(isOn: boolean) {
    if (!isOn && !this.info?.can_use) robotByDefault.keep(false)
    const answer = isOn ? await this.ask() : false
    if (answer !== undefined) this.set(answer)
  }

  /** Explains it, and answers whether the user wants it then. */
  private ask() {
    return showCreditSecondSwitchSheet({ info: this.info, isOn: this.isOn })
  }

  private set(isOn: boolean) {
    if (this.info?.can_use) this.usesCoupon = isOn
    else this.isAutomatic = isOn
  }

  /** Its part of the order. */
  get form() {
    const { can_use, can_auto_purchase, show_entry } = this.info ?? {}
    return {
      use_auto_purchase: (this.checkout.isOrderedNow ? can_auto_purchase : show_entry) ? this.isAutomatic : undefined,
      use_credit_second: can_use ? this.usesCoupon : undefined,
    }
  }
}
