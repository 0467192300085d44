import type { Family, Fields } from '../../family.ts'
import { answersTo } from '../../pages/robot/topics.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { callOffDiscards } from '../../people/orders/warehouse/discards.ts'

/** Asks to keep what the warehouse was to throw away. */
const keeps = /(取消|撤销|撤回|停止|别|不想).{0,4}(弃件|扔|丢)|(弃件|扔掉|丢掉).{0,6}(取消|撤销|撤回|反悔|后悔)/

/** The robot of customer service. */
export const robot: Family = {
  '/Robot/ask': ({ text = '' }: Fields<'text'>, { visitor }) => {
    const isStopped = visitor && keeps.test(text) && callOffDiscards(ordersOf(visitor))
    return isStopped ? ['已通知仓库停止弃件，没有丢弃任何物品，服务费已全额退回。'] : answersTo(text)
  },
}
