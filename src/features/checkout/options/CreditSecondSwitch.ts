import type { CreditSecondInfo } from '~/api/checkout/checkout'
import { makeState } from '~/device/makeState'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { offByDefault } from '~/stores/storage/StoredValue'
import type { CheckoutKind } from '../kinds'
import { showCreditSecondSwitchSheet } from '../openers'

export const robotByDefault = new StoredUserValue('auto_purchase', offByDefault)

/** Offers to have a robot buy the items or, with a coupon, to buy them faster. In both cases, the user's remark isn't read. */
export class CreditSecondSwitch {
  info?: CreditSecondInfo
  private usesCoupon = false
  private isAutomatic = robotByDefault.value

  constructor(private readonly kind: CheckoutKind) {
    makeState(this)
  }

  get isRobotAlone() {
    return this.kind.takesNoSpeedCoupon === true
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

  applyOffer(info?: CreditSecondInfo) {
    this.setInfo(info)
    // If the robot isn't possible for an order, it is turned off. For bids and wishes, the choice stays, since the robot may be
    // offered later.
    if (info && !this.isPossible && this.kind.isOrderedNow) this.isAutomatic = false
  }

  /** Takes over the offer after the user has marked other items as fragile, and resets their choice. */
  replaceOffer(info: CreditSecondInfo) {
    this.setInfo(info)
    this.usesCoupon = false
    this.isAutomatic = !this.info?.can_use && info.can_auto_purchase && robotByDefault.value
  }

  private setInfo(info?: CreditSecondInfo) {
    this.info = info && { ...info, can_use: info.can_use && !this.isRobotAlone }
  }

  async change(isOn: boolean) {
    console.debug(`[Stock] value = ${isOn}`)
    if (!isOn && !this.info?.can_use) robotByDefault.set(false)
    const answer = isOn ? await this.confirmChange() : false
    if (answer !== undefined) this.set(answer)
  }

  private confirmChange() {
    return showCreditSecondSwitchSheet({ info: this.info, isOn: this.isOn })
  }

  private set(isOn: boolean) {
    if (this.info?.can_use) this.usesCoupon = isOn
    else this.isAutomatic = isOn
  }

  get form() {
    const { can_use, can_auto_purchase, show_entry } = this.info ?? {}
    return {
      use_auto_purchase: (this.kind.isOrderedNow ? can_auto_purchase : show_entry) ? this.isAutomatic : undefined,
      use_credit_second: can_use ? this.usesCoupon : undefined,
    }
  }
}
