import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'

const key = SharedPreferenceKey.defaultOrderMeet
const isDefault = () => preferences.readBool(key) ?? false

/** What has to be ticked before an order can be sent. Who has ordered before may have it ticked from the start. */
export class OrderNotices {
  ticks = [0, 1, 2, 3].map(isDefault)
  private mayBeDefault = true

  constructor() {
    makeState(this)
  }

  get areRead() {
    return this.ticks.every(Boolean)
  }

  get areTickedFromStart() {
    return isDefault()
  }

  flip(place: number) {
    this.ticks = this.ticks.map((tick, index) => (index === place ? !tick : tick))
  }

  tickFromStart(isOn: boolean) {
    preferences.write(key, isOn)
    this.ticks = this.ticks.map(() => isOn && this.mayBeDefault)
  }

  /** The goods decide whether that is possible. What the user has ticked by himself since stays. */
  allowDefault(isAllowed: boolean) {
    const isNews = this.mayBeDefault && !isAllowed
    this.mayBeDefault = isAllowed
    if (isNews && isDefault()) this.tickFromStart(false)
  }
}
