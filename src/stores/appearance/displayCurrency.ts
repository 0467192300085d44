import { makeState } from '~/device/makeState'

type DisplayCurrency = 'jpy' | 'rmb'

/** The currency of prices. Each start begins with yen. */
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
