import { minute, timeText } from '../../catalogue/time.ts'

/** A moment so many hours from now. */
export const hoursFromNow = (hours: number) => timeText(Date.now() + hours * 60 * minute)
