import { type CoinPrize, type PrizeStatus, prizeSources, prizeStatus } from '~/api/activities/coinPrizes'
import type { CodeIn } from '~/api/client/read'

const statusNames: Record<PrizeStatus, string> = {
  [prizeStatus.unclaimed]: '未领取',
  [prizeStatus.waiting]: '待发货',
  [prizeStatus.sent]: '待收货',
  [prizeStatus.toShow]: '待晒单',
  [prizeStatus.done]: '已完成',
  [prizeStatus.all]: '全部',
}
export const statusName = (status?: PrizeStatus) => (status === undefined ? '' : statusNames[status])

const sourceNames: Record<CodeIn<typeof prizeSources>, string> = {
  [prizeSources.exchanged]: '单品兑换',
  [prizeSources.won]: '单品抽赏',
}
export const sourceName = ({ type }: CoinPrize) => (type ? sourceNames[type] : '')
