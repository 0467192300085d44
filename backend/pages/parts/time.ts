import { minute } from '../../catalogue/time.ts'

/** A moment that cards count to, with its zone: the shopper's phone may stand in any. */
export const momentText = (moment: number) => new Date(moment).toISOString()

/** A moment so many hours from now. */
export const hoursFromNow = (hours: number) => momentText(Date.now() + hours * 60 * minute)
