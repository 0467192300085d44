import { lastDiceMilestone } from '../../../src/api/activities/diceBoard.ts'
import { type DiceReward, lastField, milestones, rewardOn } from '../../catalogue/activities/diceRewards.ts'
import { sum } from '../../catalogue/lists.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { dateText, now } from '../../catalogue/time.ts'
import { Refusal } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { giveCoupon } from '../rewards/coupons.ts'
import { pointsOf } from '../rewards/points.ts'
import { isNewcomer } from '../standing.ts'
import { invitationsOf } from './invitations.ts'

class DiceBoard {
  field = 0
  /** How often the shopper has thrown the die, in all rounds together. */
  private thrown = 0
  /** Throws from checking in and from fields of the board, less those that the shopper has used. */
  private dice = 0
  private signedOn = ''

  constructor(private readonly shopper: Shopper) {
    if (isNewcomer(shopper)) return
    this.field = 4
    this.thrown = 5
    this.dice = 11
  }

  get diceLeft() {
    return this.dice + invitationsOf(this.shopper).filter(({ to }) => to === 'diceBoard').length
  }

  /** How often the shopper has thrown since the count last began again, which it does after the last milestone. */
  get throwCount() {
    return this.thrown && ((this.thrown - 1) % lastDiceMilestone) + 1
  }

  get hasSignedToday() {
    return this.signedOn === dateText(now())
  }

  /** Gives the shopper the throw for today. Returns `false` if they already have it. */
  sign() {
    if (this.hasSignedToday) return false
    this.signedOn = dateText(now())
    this.dice++
    return true
  }

  roll() {
    if (this.diceLeft < 1) throw new Refusal(4850, '请收集到骰子后寻宝')
    if (this.field >= lastField) throw new Refusal(4851, '本轮已结束，请开启新一轮')
    this.dice--
    const points = randomFrom(`${this.shopper.phone} throws ${++this.thrown}`).integer(1, 6)
    const start = this.field
    this.field = Math.min(start + points, lastField)
    const milestone = milestones[this.throwCount]
    const found = Array.from({ length: this.field - start }, (_, step) => rewardOn(start + step + 1))
    this.giveRewards(milestone ? [...found, milestone] : found)
    return { points, start, end: this.field, milestone }
  }

  private giveRewards(rewards: DiceReward[]) {
    const won = sum(rewards.map(({ points = 0 }) => points))
    if (won) pointsOf(this.shopper).add(won, '大富翁')
    for (const { dice = 0, coupon } of rewards) {
      this.dice += dice
      if (coupon) giveCoupon(this.shopper, coupon)
    }
  }

  beginRound() {
    if (this.field >= lastField) this.field = 0
  }
}

export const diceBoardOf = memoized((shopper: Shopper) => new DiceBoard(shopper))
