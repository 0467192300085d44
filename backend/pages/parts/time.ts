import dayjs from 'dayjs'
import { now } from '../../catalogue/time.ts'

/** Writes a time for countdowns, with its time zone, since the phone may be in any. */
export const momentText = (moment: number) => new Date(moment).toISOString()

/** The last moment of a day. `daysAhead` 0 means today. */
export const endOfDay = (daysAhead: number) => momentText(dayjs(now()).add(daysAhead, 'day').endOf('day').valueOf())
