import type { Endpoints, Fields } from '../../endpoint.ts'
import { answersTo } from '../../pages/robot/topics.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { callOffDiscards } from '../../people/orders/warehouse/discards.ts'

/** How shoppers ask to keep what the warehouse was to throw away: in one word, or by two that stand apart. */
const keep = /[不别](想|要|用)?(弃件|扔|丢(?!件))/
const throwingAway = /弃件|扔|丢[掉弃]/
const regret = /取消|撤|停|点错|误点|误触|手滑|不小心|[后反]悔|先别|留着|不要了\P{L}*$/u
const wantsToKeep = (text: string) => keep.test(text) || (throwingAway.test(text) && regret.test(text))

/** The robot of customer service. */
export const robot: Endpoints = {
  '/Robot/ask': ({ text = '' }: Fields<'text'>, { visitor }) => {
    const isStopped = visitor && wantsToKeep(text) && callOffDiscards(ordersOf(visitor))
    return isStopped ? ['已通知仓库停止弃件，没有丢弃任何物品，服务费已全额退回。'] : answersTo(text)
  },
}
