import dayjs from 'dayjs'
import { now } from '../../catalogue/time.ts'

/** Writes a moment for cards that count down to it. The text names its time zone, since the shopper's phone may be in any. */
export const momentText = (moment: number) => new Date(moment).toISOString()

/** The last moment of a day. `daysAhead` 0 means today. */
export const endOfDay = (daysAhead: number) => momentText(dayjs(now()).add(daysAhead, 'day').endOf('day').valueOf())
