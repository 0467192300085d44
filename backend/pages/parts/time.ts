import dayjs from 'dayjs'
import { now } from '../../catalogue/time.ts'

/** A moment that cards count to, with its zone: the shopper's phone may stand in any. */
export const momentText = (moment: number) => new Date(moment).toISOString()

/** The end of the day that is so many after today. */
export const endOfDay = (daysAhead: number) => momentText(dayjs(now()).add(daysAhead, 'day').endOf('day').valueOf())
