import { makeState } from '~/device/makeState'

type DisplayCurrency = 'jpy' | 'rmb'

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
