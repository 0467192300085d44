import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { offByDefault } from '~/stores/storage/StoredValue'

const byDefault = new StoredUserValue(SharedPreferenceKey.defaultOrderMeet, offByDefault)

/** If the user wishes, later orders start with all notices ticked. */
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

  toggle(index: number) {
    this.ticks = this.ticks.map((tick, other) => (other === index ? !tick : tick))
  }

  setTickedByDefault(isOn: boolean) {
    byDefault.set(isOn)
    this.ticks = this.ticks.map(() => isOn && this.mayBeDefault)
  }

  /** Sets whether the notices can be ticked by default: not at level 0, and above 1 only if the user asks again. */
  allowDefault(level: number) {
    const wasPossible = this.mayBeDefault
    this.mayBeDefault = level > 0
    if (wasPossible && level !== 1 && byDefault.value) this.setTickedByDefault(false)
  }
}
