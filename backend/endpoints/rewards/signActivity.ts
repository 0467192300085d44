import type { SignActivityDay, signActivityGetInfo, signActivitySign } from '../../../src/api/rewards/signActivity.ts'
import { checkInRewards } from '../../catalogue/activities/checkIn.ts'
import type { Endpoints, JsonOf, ResponseOf } from '../../endpoint.ts'
import { checkIn, checkInsOf } from '../../people/rewards/checkIn.ts'
import { drawingUrl } from '../../pictures/urls.ts'

export const signActivity: Endpoints = {
  '/SignActivity/getInfo': (_, { visitor }): ResponseOf<typeof signActivityGetInfo> => {
    const { days: today, isDoneToday } = checkInsOf(visitor)
    return {
      is_signed_today: Number(isDoneToday),
      days: checkInRewards.map(
        (reward, index): JsonOf<SignActivityDay> => ({
          day_index: index + 1,
          day_label: index === today ? '今天' : `第${index + 1}天`,
          image_before: drawingUrl(`day-${reward}`),
          image_after: drawingUrl(`day-${reward}-done`),
          is_signed: Number(index < today || (index === today && isDoneToday)),
        }),
      ),
    }
  },
  '/SignActivity/sign': (_, { user }): ResponseOf<typeof signActivitySign> => {
    const { days, reward } = checkIn(user)
    return { day_index: days + 1, reward_type: reward === 'coupon' ? reward : undefined, reward_value: String(reward) }
  },
}
