import { makeState } from '~/device/makeState'

type DisplayCurrency = 'jpy' | 'rmb'

/** The currency that prices show in. The next start begins with yen again. */
class DisplayCurrencyStore {
  value: DisplayCurrency = 'jpy'

  constructor() {
    makeState(this)
  }

  toggle() {
    this.value = this.value === 'jpy' ? 'rmb' : 'jpy'
  }
}

export const displayCurrency = new DisplayCurrencyStore()
