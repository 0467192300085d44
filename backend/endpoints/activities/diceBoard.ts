import type * as api from '../../../src/api/activities/diceBoard.ts'
import { type DiceReward, diceRewardText, lastField, prizes, rewardOn } from '../../catalogue/activities/diceRewards.ts'
import { timeText } from '../../catalogue/time.ts'
import type { Endpoints, JsonOf, ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { diceBoardOf } from '../../people/activities/diceBoard.ts'
import { friendsOfToday } from '../../people/activities/invitations.ts'
import { pointsOf } from '../../people/rewards/points.ts'
import { photoUrl } from '../../pictures/urls.ts'
import { winter } from './helpers/diceSeason.ts'

const looks = {
  points: { name: '积分', image: photoUrl('icon-1fa99'), subtitle: '已放入您的积分' },
  dice: { name: '骰子', image: photoUrl('icon-1f3b2'), subtitle: '可以再掷一次' },
  coupon: { name: '优惠券', image: photoUrl('icon-1f39f'), subtitle: '已放入您的优惠券' },
}
const kindOf = ({ coupon, dice }: DiceReward) => (coupon ? 'coupon' : dice ? 'dice' : 'points')

function rewardRecord(reward: DiceReward, occasion = ''): JsonOf<api.DiceReward> {
  const { image, subtitle } = looks[kindOf(reward)]
  return {
    score: reward.points ?? 0,
    pop_image: image,
    pop_title: diceRewardText(reward),
    pop_subtitle: occasion || subtitle,
    pop_desc_title: reward.coupon && '使用说明',
    pop_desc: reward.coupon && '支付国际运费时可用，30天内有效。',
  }
}

function fieldRecord(field: number): JsonOf<api.DiceField> {
  const reward = rewardOn(field)
  if (!field) return { key_id: 'normal' }
  const kind = kindOf(reward)
  const { name, image } = looks[kind]
  if (field === lastField)
    return {
      key_id: kind,
      detail: {
        info: { name: '终点', image: photoUrl('icon-1f3c6') },
        reward: rewardRecord(reward, '抵达终点，本轮的奖品都是您的了'),
      },
    }
  if (prizes[field]) return { key_id: kind, detail: { info: { name, image }, reward: rewardRecord(reward) } }
  return { key_id: 'normal', detail: { info: { name, image }, reward: { score: reward.points } } }
}

const fields = Object.fromEntries(Array.from({ length: lastField + 1 }, (_, field) => [field, fieldRecord(field)]))

function userRecord(shopper: Shopper): JsonOf<api.DiceUser> {
  const { field, throwCount, diceLeft } = diceBoardOf(shopper)
  return { step_pos: field, continue_days: throwCount, left_num: diceLeft }
}

export const diceBoard: Endpoints = {
  '/Monopoly/index': (_, { visitor }): ResponseOf<typeof api.monopolyIndex> => {
    if (!visitor) return { step_list: fields }
    diceBoardOf(visitor).beginRound()
    return {
      info: userRecord(visitor),
      user_score: pointsOf(visitor).total,
      step_list: fields,
      invite_info: Object.fromEntries(friendsOfToday(visitor, 'diceBoard').map(({ id, at }) => [id, timeText(at)])),
      theme: visitor.phone.endsWith('5') ? winter : undefined,
    }
  },
  '/Monopoly/signDay': (_, { user }): ResponseOf<typeof api.monopolySignDay> => ({
    sign: diceBoardOf(user).sign(),
    user_info: userRecord(user),
  }),
  '/Monopoly/dice': (_, { user }): ResponseOf<typeof api.monopolyDice> => {
    const { points, start, end, milestone } = diceBoardOf(user).roll()
    const { throwCount } = diceBoardOf(user)
    return {
      points,
      step_start: start,
      step_end: end,
      sign_continue: {
        continue_days: throwCount,
        reward: milestone && rewardRecord(milestone, `累计掷骰子${throwCount}次的奖励`),
      },
      user_info: userRecord(user),
    }
  },
}
