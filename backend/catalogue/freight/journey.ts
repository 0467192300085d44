import { daysOn, isBySea, usualLines } from './lines.ts'

/** The service buys an item within this many days of the payment. */
export const daysToBuy = 1

export const daysToWarehouse = '2至7天'

const daysByAir = usualLines.filter((line) => !isBySea(line)).map(daysOn)
export const daysHome = `${Math.min(...daysByAir.map(([least]) => least))}至${Math.max(...daysByAir.map(([, most]) => most))}天`
