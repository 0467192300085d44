import { entryNamed } from '../../catalogue/lists.ts'
import { type Family, Refusal } from '../../family.ts'
import { remembered, type Shopper } from '../../market.ts'
import { receiveSkin } from '../../people/rewards/skins.ts'

const remindersOf = remembered((_: Shopper) => new Set<string>())

/** What a link of the kind `vo://mall/click` can ask for. Each answers what the shopper is told. */
const actions: Record<string, (data: string, shopper: Shopper) => string> = {
  remind(data, shopper) {
    const reminders = remindersOf(shopper)
    if (reminders.has(data)) return '已经设置过提醒了'
    reminders.add(data)
    return '开始前会提醒您'
  },
  receive_skin: receiveSkin,
}

export const activity: Family = {
  '/Activity/click': ({ method, data = '' }, { user }) => {
    const act = entryNamed(actions, method)
    if (!act) throw new Refusal(1, '活动已结束')
    return Response.json({ code: 0, msg: act(data, user), data: null })
  },
}
