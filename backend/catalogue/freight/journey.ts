import { daysOn, isBySea, usualLines } from './lines.ts'

/** Within how many days of the payment the service buys goods from their seller. */
export const daysToBuy = 1

/** How long sellers usually take to get goods to the warehouse. */
export const daysToWarehouse = '2至7天'

const daysByAir = usualLines.filter((line) => !isBySea(line)).map(daysOn)
/** How long parcels travel home by air: from the fastest line to the slowest. */
export const daysHome = `${Math.min(...daysByAir.map(([least]) => least))}至${Math.max(...daysByAir.map(([, most]) => most))}天`
