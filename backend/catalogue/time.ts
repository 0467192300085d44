import { here, inMarket } from './here.ts'

export const minute = 60_000
export const day = 24 * 60 * minute

/** The time on the market, whose clock a test can put forward. */
export const now = () => Date.now() + here().ahead

/** Lives through something as it was at another moment. What was sold then has long been replaced. */
export const at = <Answer>(moment: number, act: () => Answer) => inMarket({ ahead: moment - Date.now(), sold: new Map() }, act)

const format = new Intl.DateTimeFormat('sv', { dateStyle: 'short', timeStyle: 'medium' })

/** "2025-03-01 20:15:00", as replies carry moments. */
export const timeText = (moment: number) => format.format(moment)
