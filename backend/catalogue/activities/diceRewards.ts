import type { diceMilestones } from '../../../src/api/activities/diceBoard.ts'
import { type Coupon, diceCoupons } from '../prices/coupons.ts'
import { inYen } from '../prices/money.ts'

export interface DiceReward {
  points?: number
  dice?: number
  coupon?: Coupon
}

/** A round begins on 0. */
export const lastField = 33

/** By field number. Every other field gives one point. */
export const prizes: Partial<Record<number, DiceReward>> = {
  6: { points: 10 },
  9: { dice: 1 },
  16: { coupon: diceCoupons.small },
  20: { points: 20 },
  24: { dice: 1 },
  27: { points: 30 },
  [lastField]: { points: 50 },
}
const onTheWay: DiceReward = { points: 1 }

export const rewardOn = (field: number): DiceReward => (field ? (prizes[field] ?? onTheWay) : {})

/** Extra rewards, by the number of throws in all rounds. */
export const milestones: Partial<Record<number, DiceReward>> = {
  7: { dice: 1 },
  14: { coupon: diceCoupons.small },
  21: { dice: 2 },
  28: { coupon: diceCoupons.large },
} satisfies Record<(typeof diceMilestones)[number], DiceReward>

export const diceRewardText = ({ points, dice, coupon }: DiceReward) =>
  coupon ? `${coupon.name}券 ${inYen(coupon.value)}` : dice ? `${dice}枚骰子` : `${points ?? 0}积分`
