import type { DiceReward } from '~/api/activities/diceBoard'
import { popup } from '~/navigation/opener'
import EarnedDice from './news/EarnedDice'
import Prize from './news/Prize'
import ThrownDie from './news/ThrownDie'

/*
 * Each resolves when it is closed, so that what happens on the way is told one after another. They come with the board: nobody
 * waits for them while the piece is on its way.
 */
export const showThrownDie = popup<{ points: number }>(async () => ({ default: ThrownDie }))
export const showPrize = popup<{ reward: DiceReward | undefined }>(async () => ({ default: Prize }))
export const showEarnedDice = popup<{ friends?: number }>(async () => ({ default: EarnedDice }))
