import type { CoinRaffle, RaffleStage } from '~/api/activities/coinMarket'
import { momentOf } from '~/ui/text/time/timeLeft'

/** How far a raffle is at a moment, by its own times: the list that it was found in may be older. */
export function stageOf({ start_time, end_time }: CoinRaffle, moment: number): RaffleStage {
  if ((momentOf(start_time) ?? 0) > moment) return 'preview'
  return (momentOf(end_time) ?? Number.POSITIVE_INFINITY) > moment ? 'ongoing' : 'ended'
}

/** How many prizes are left, of one level or of all. */
export const leftOf = ({ prizes }: CoinRaffle, wanted?: string) =>
  [...prizes]
    .filter(([level]) => !wanted || level.toUpperCase() === wanted)
    .flatMap(([, goods]) => goods)
    .reduce((sum, { blocked_stock = 0 }) => sum + Math.max(0, blocked_stock), 0)

/** Whether all prizes are known to be gone. One that the back end doesn't count may still be drawn. */
export function isDrawnOut({ prizes }: CoinRaffle) {
  const all = [...prizes.values()].flat()
  return all.length > 0 && all.every(({ blocked_stock }) => blocked_stock !== undefined && blocked_stock < 1)
}
