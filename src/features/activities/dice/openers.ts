import type { DiceReward } from '~/api/activities/diceBoard'
import { popup } from '~/navigation/opener'
import EarnedDice from './news/EarnedDice'
import Prize from './news/Prize'
import ThrownDie from './news/ThrownDie'

/*
 * These resolve when they are closed, so that one shows after another. Their code comes with the board, since
 * the piece shouldn't wait for it.
 */
export const showThrownDie = popup<{ points: number }>(async () => ({ default: ThrownDie }))
export const showPrize = popup<{ reward: DiceReward | undefined }>(async () => ({ default: Prize }))
export const showEarnedDice = popup<{ friends?: number }>(async () => ({ default: EarnedDice }))
