import { vi } from 'vitest'
import * as openers from './openers'
import { payerPay } from './payer'

/** The user does this in each payment app from now on, and leaves it so. Who is `done` without more has paid. */
export const inPayer = (visit: openers.Outcome | ((pay: () => Promise<void>) => Promise<openers.Outcome>)) =>
  vi.spyOn(openers, 'showPayer').mockImplementation(async ({ out_trade_id }) => {
    const pay = () => payerPay({ out_trade_id })
    if (typeof visit === 'function') return visit(pay)
    if (visit === 'done') await pay()
    return visit
  })
