import dayjs from 'dayjs'
import { now } from '../../catalogue/time.ts'

/** With its time zone, since the phone may be in any. */
export const momentText = (moment: number) => new Date(moment).toISOString()

export const endOfDay = (daysAhead: number) => momentText(dayjs(now()).add(daysAhead, 'day').endOf('day').valueOf())
