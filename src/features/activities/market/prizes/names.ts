import { PrizeStatus } from '~/api/activities/coinPrizes'

const { unclaimed, waiting, sent, toShow, done, all } = PrizeStatus

const statusNames = new Map<number | undefined, string>([
  [unclaimed, '未领取'],
  [waiting, '待发货'],
  [sent, '待收货'],
  [toShow, '待晒单'],
  [done, '已完成'],
  [all, '全部'],
])
export const statusName = (status: number | undefined) => statusNames.get(status) ?? ''

const kinds = new Map<number | undefined, string>([
  [1, '单品兑换'],
  [2, '单品抽赏'],
])
/** Says how the user has got a prize, such as by a raffle. */
export const kindName = (type: number | undefined) => kinds.get(type) ?? ''
