export const minute = 60_000
export const day = 24 * 60 * minute

const format = new Intl.DateTimeFormat('sv', { dateStyle: 'short', timeStyle: 'medium' })

/** "2025-03-01 20:15:00", as replies carry moments. */
export const timeText = (moment: number) => format.format(moment)
