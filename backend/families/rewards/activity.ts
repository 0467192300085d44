import type { activityClick } from '../../../src/api/rewards/activity.ts'
import { entryNamed } from '../../catalogue/lists.ts'
import { minute, now } from '../../catalogue/time.ts'
import { type Family, type FieldsOf, Refusal } from '../../family.ts'
import { remembered, type Shopper } from '../../market.ts'
import { searchFor } from '../../pages/parts/cards.ts'
import { endOfDay } from '../../pages/parts/time.ts'
import { later } from '../../people/later.ts'
import { tell } from '../../people/messages/index.ts'
import { thing } from '../../people/messages/message.ts'
import { receiveSkin } from '../../people/rewards/skins.ts'

/** Events that end so many days from today. A shopper can ask to be reminded an hour before the end. */
const occasions = {
  newyear: {
    days: 2,
    title: '福袋即将截单',
    img: thing('1f9e7-studio'),
    content: '距截单还有1小时，看中的福袋别错过。',
    action: searchFor('福袋'),
  },
}

const remindersOf = remembered((_: Shopper) => new Set<string>())

/** What a link of the kind `vo://mall/click` can ask for. Each answers what the shopper is told. */
const actions: Record<string, (data: string, shopper: Shopper) => string> = {
  remind(data, shopper) {
    const occasion = entryNamed(occasions, data)
    if (!occasion) throw new Refusal(1, '活动已结束')
    const reminders = remindersOf(shopper)
    if (reminders.has(data)) return '已经设置过提醒了'
    reminders.add(data)
    const { days, ...news } = occasion
    const minutesLeft = (Date.parse(endOfDay(days)) - now()) / minute
    later(shopper, minutesLeft - 60, () => tell(shopper, { kind: 3, ...news }))
    return '截单前1小时会提醒您'
  },
  receive_skin: receiveSkin,
}

export const activity: Family = {
  '/Activity/click': ({ method, data = '' }: FieldsOf<typeof activityClick>, { user }) => {
    const act = entryNamed(actions, method)
    if (!act) throw new Refusal(1, '活动已结束')
    return Response.json({ code: 0, msg: act(data, user), data: null })
  },
}
