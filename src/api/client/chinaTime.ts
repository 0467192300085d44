import { now } from '~/device/clock'

/** China has no summer time. */
const aheadOfUtc = 8 * 3_600_000

/** JavaScript has no later dates. */
const lastMoment = 8.64e15

/**
 * Reads a moment from the back end: seconds since 1970, or a date. Without a time zone, a date is China's, wherever the phone is.
 * Ignores anything else.
 */
export function parseTime(time: string | number | undefined): number | undefined {
  const text = String(time ?? '').trim()
  const moment = /^\d+(\.\d+)?$/.test(text) ? Number(text) * 1000 : parseDate(text)
  return moment > 0 && moment <= lastMoment ? moment : undefined
}

function parseDate(text: string) {
  // Browsers would read a date without a year as one in 2001.
  if (!/\d{4}/.test(text)) return 0
  const hasZone = /:.*(Z|[+-]\d\d:?\d\d)$/.test(text)
  return hasZone ? Date.parse(text) : Date.parse(`${text.replaceAll('-', '/').replace('T', ' ')} UTC`) - aheadOfUtc
}

/** Writes a moment as the back end does: "2025-12-28 08:12:45", in China's time. Returns '' for one that no calendar has. */
export function timeText(moment: number) {
  const date = new Date(moment + aheadOfUtc)
  return Number.isNaN(date.getTime()) ? '' : date.toISOString().slice(0, 19).replace('T', ' ')
}

/** Writes the date in China: "2025-12-28". */
export const dateText = (moment: number) => timeText(moment).slice(0, 10)

export const dateToday = () => dateText(now())
