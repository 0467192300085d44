import { dateText, parseTime } from '~/api/client/chinaTime'
import type { GoodsTradeRecord } from '~/api/goods/description'

const day = 86_400

/** The step to which the ends of the price axis are rounded, for each range of prices. */
const steps: [difference: number, step: number][] = [
  [50, 5],
  [500, 10],
  [5000, 100],
  [50_000, 1000],
  [500_000, 10_000],
]

/** A single price is in the middle of the axis. */
export function priceRange(lowest: number, highest: number): [low: number, high: number] {
  if (lowest === highest) {
    let unit = 1
    while (Math.floor(highest / unit) > 10) unit *= 10
    const count = Math.floor(highest / unit)
    return [(count - 2) * unit, (count + 2) * unit]
  }
  const step = steps.find(([difference]) => highest - lowest <= difference)?.[1] ?? 100_000
  return [Math.floor(lowest / step) * step, Math.ceil(highest / step) * step]
}

/** In this file, all moments are in seconds since 1970, and a day is the moment at which it begins. */
const startOfDay = (moment: number) => (parseTime(dateText(moment * 1000)) ?? 0) / 1000

/** The lowest price on each day with a sale. */
export function priceCurve(trades: GoodsTradeRecord[]) {
  const lowest = new Map<number, number>()
  for (const { completed_at, price } of trades) {
    const start = startOfDay(completed_at ?? 0)
    lowest.set(start, Math.min(price, lowest.get(start) ?? price))
  }
  const points = [...lowest].sort(([a], [b]) => a - b)
  return { days: points.map(([start]) => start), prices: points.map(([, price]) => price) }
}

/** The three to six days that are named under the curve, at intervals of whole days. */
export function namedDays(days: number[]) {
  const [first = 0] = days
  const last = days.at(-1) ?? first
  if (first === last) return [first - day, first, first + day]
  const count = Math.min(6, Math.max(3, days.length))
  const step = Math.max(1, Math.ceil((last - first) / day / (count - 1)))
  return Array.from({ length: count }, (_, index) => first + index * step * day)
}
