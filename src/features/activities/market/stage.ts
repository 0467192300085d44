import type { CoinRaffle, RaffleStage } from '~/api/activities/coinMarket'
import { parseTime } from '~/api/client/chinaTime'

/** The raffle's own times decide, since the list may be older. */
export function stageOf({ start_time, end_time }: CoinRaffle, moment: number): RaffleStage {
  if ((parseTime(start_time) ?? 0) > moment) return 'preview'
  return (parseTime(end_time) ?? Number.POSITIVE_INFINITY) > moment ? 'ongoing' : 'ended'
}

export const remainingPrizes = ({ prizes }: CoinRaffle, levelName?: string) =>
  [...prizes]
    .filter(([level]) => !levelName || level.toUpperCase() === levelName)
    .flatMap(([, goods]) => goods)
    .reduce((sum, { blocked_stock = 0 }) => sum + Math.max(0, blocked_stock), 0)

/** A prize that the back end doesn't count may still be there. */
export function hasNoPrizes({ prizes }: CoinRaffle) {
  const all = [...prizes.values()].flat()
  return all.length > 0 && all.every(({ blocked_stock }) => blocked_stock !== undefined && blocked_stock < 1)
}
