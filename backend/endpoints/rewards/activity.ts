import type { activityClick } from '../../../src/api/rewards/activity.ts'
import { findEntry } from '../../catalogue/lists.ts'
import { couponRushRound } from '../../catalogue/prices/coupons.ts'
import { minute, now } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, Refusal, refuse } from '../../endpoint.ts'
import { memoized, type Shopper } from '../../market.ts'
import { sendMessage } from '../../people/messages/index.ts'
import { messagePictureUrl } from '../../people/messages/message.ts'
import { receiveSkin } from '../../people/rewards/skins.ts'
import { schedule } from '../../people/schedule.ts'

/** Minutes between a reminder and its round of coupons. */
const minutesAhead = 10

/** The rounds of coupons for which a shopper wants a reminder, by their start. */
const remindersOf = memoized((_: Shopper) => new Set<number>())

/** The methods of `vo://mall/click` links. Each returns a message for the shopper. */
const actions: Record<string, (data: string, shopper: Shopper) => string> = {
  remind(data, shopper) {
    if (data !== 'rush') throw new Refusal(1, '活动已结束')
    const { from } = couponRushRound(1)
    const reminders = remindersOf(shopper)
    if (reminders.has(from)) return '已经设置过提醒了'
    reminders.add(from)
    const reminder = {
      title: '优惠券即将开抢',
      img: messagePictureUrl('1f9e7-studio'),
      content: '新一轮优惠券马上开始发放，先到先得。',
    } as const
    schedule(shopper, (from - now()) / minute - minutesAhead, () =>
      sendMessage(shopper, { ...reminder, action: 'vo://mall/card?page_id=coupons' }),
    )
    return `开抢前${minutesAhead}分钟会提醒您`
  },
  receive_skin: receiveSkin,
}

export const activity: Endpoints = {
  '/Activity/click': ({ method, data = '' }: FieldsOf<typeof activityClick>, { user }) => {
    const act = findEntry(actions, method) ?? refuse(1, '活动已结束')
    return Response.json({ code: 0, msg: act(data, user), data: null })
  },
}
