import { isBySea, usualLines } from './lines.ts'

export const daysToBuy = 1

export const daysToWarehouse = '2至7天'

const daysByAir = usualLines.filter((line) => !isBySea(line)).map(({ days }) => days)
export const daysHome = `${Math.min(...daysByAir.map(([least]) => least))}至${Math.max(...daysByAir.map(([, most]) => most))}天`
