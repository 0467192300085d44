import { makeAutoObservable } from 'mobx'

type DisplayCurrency = 'jpy' | 'rmb'

/** The currency that prices show in. The next start begins with yen again. */
class DisplayCurrencyStore {
  value: DisplayCurrency = 'jpy'

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  toggle() {
    this.value = this.value === 'jpy' ? 'rmb' : 'jpy'
  }
}

export const displayCurrency = new DisplayCurrencyStore()
