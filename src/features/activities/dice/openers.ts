import type { DiceReward } from '~/api/activities/diceBoard'
import { popup } from '~/navigation/opener'
import EarnedDice from './popups/EarnedDice'
import Prize from './popups/Prize'
import ThrownDie from './popups/ThrownDie'

/*
 * Each of these pop-ups resolves when it is closed, so that the next one can show. Their code is loaded together with the board,
 * since the piece shouldn't wait for it.
 */
export const showThrownDie = popup<{ points: number }>(async () => ({ default: ThrownDie }))
export const showPrize = popup<{ reward: DiceReward | undefined }>(async () => ({ default: Prize }))
export const showEarnedDice = popup<{ friends?: number }>(async () => ({ default: EarnedDice }))
