import dayjs from 'dayjs'

/** A moment so many hours from now, as cards write times. */
export const hoursFromNow = (hours: number) => dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss')
