import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { offAtFirst } from '~/stores/kept/PhoneValue'
import { UserValue } from '~/stores/kept/UserValue'

const byDefault = new UserValue(SharedPreferenceKey.defaultOrderMeet, offAtFirst)

/** What has to be ticked before an order can be sent. Who has ordered before may have it ticked from the start. */
export class OrderNotices {
  ticks = [0, 1, 2, 3].map(() => byDefault.value)
  private mayBeDefault = true

  constructor() {
    makeState(this)
  }

  get areRead() {
    return this.ticks.every(Boolean)
  }

  get areTickedFromStart() {
    return byDefault.value
  }

  flip(place: number) {
    this.ticks = this.ticks.map((tick, index) => (index === place ? !tick : tick))
  }

  tickFromStart(isOn: boolean) {
    byDefault.keep(isOn)
    this.ticks = this.ticks.map(() => isOn && this.mayBeDefault)
  }

  /**
   * The order decides whether that is possible: at 0 it isn't, at 1 it is, and above 1 the user has to wish for it anew. What he has ticked
   * by himself since stays.
   */
  allowDefault(level: number) {
    const wasPossible = this.mayBeDefault
    this.mayBeDefault = level > 0
    if (wasPossible && level !== 1 && byDefault.value) this.tickFromStart(false)
  }
}
