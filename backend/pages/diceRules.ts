import { lastDiceMilestone } from '../../src/api/activities/diceBoard.ts'
import { diceRewardText, lastField, milestones, prizes, rewardOn } from '../catalogue/activities/diceRewards.ts'
import { friendsPerDay } from '../people/activities/invitations.ts'
import { article } from './parts/article.ts'

const rows = (rewards: typeof prizes, nameOf: (number: string) => string) =>
  Object.fromEntries(Object.entries(rewards).map(([number, reward = {}]) => [nameOf(number), diceRewardText(reward)]))

export default article('大富翁规则', {
  怎样获得骰子: `每天签到得1枚。好友接受您的邀请，每位得1枚，每天最多${friendsPerDay}位。路上也能捡到骰子。`,
  怎样得到奖品: '每掷一次，棋子走几格，经过的奖品都归您。掷满次数，再得一份累计奖励。',
  路上的奖品: {
    ...rows(prizes, (field) => (Number(field) === lastField ? '终点' : `第${field}格`)),
    其他每格: diceRewardText(rewardOn(1)),
  },
  累计奖励: rows(milestones, (throws) => `掷满${throws}次`),
  新的一轮: `抵达终点后，棋子回到起点，奖品重新摆好。没用完的骰子和累计次数都会保留；掷满${lastDiceMilestone}次后，重新累计。`,
})
