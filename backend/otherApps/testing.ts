import { vi } from 'vitest'
import * as openers from './openers'
import { payerPay } from './payer'

/** Decides what the user does in payment apps until the test ends. `done`: they pay. */
export const inPayer = (visit: openers.Outcome | ((pay: () => Promise<void>) => Promise<openers.Outcome>)) =>
  vi.spyOn(openers, 'showPayer').mockImplementation(async ({ out_trade_id }) => {
    const pay = () => payerPay({ out_trade_id })
    if (typeof visit === 'function') return visit(pay)
    if (visit === 'done') await pay()
    return visit
  })
