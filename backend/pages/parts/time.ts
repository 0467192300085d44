import { localTime } from '../../catalogue/time.ts'

/** With its time zone, since the phone may be in any. */
export const momentText = (moment: number) => new Date(moment).toISOString()

export const endOfDay = (daysAhead: number) => momentText(localTime().add(daysAhead, 'day').endOf('day').valueOf())
