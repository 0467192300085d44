import { goodsTypes } from '~/api/goods/codes'
import { feeTitles, type GoodsFeeGroup, type GoodsFeeRow, type GoodsShippingFee } from '~/api/goods/fees'
import type { GoodsModel } from '~/api/goods/model'
import { siteIds } from '~/api/sellers/siteIds'
import type { UserActionScene } from '~/stores/statistics'
import { yenText } from '~/ui/text/price/amounts'
import { cannotReachWarehouse, isBusinessPriceGoods, obstacleWithShipping } from '../../rules/buying'
import { isFeeOrLegacyGroup, isJapanShipping } from '../../rules/fees'

export interface FeeContext {
  goods: GoodsModel
  scene: UserActionScene
  fee?: GoodsShippingFee
  /** Whether the shop's freight is loading. No amount is shown until then, since the last one may be wrong. */
  awaitsFee?: boolean
  /** The translated facts about the item, by label. */
  facts?: Map<string, string>
}

const isOnlyDueLater = ({ others }: GoodsModel) =>
  others?.goods_type === goodsTypes.pastSales || others?.goods_type === goodsTypes.auction

export const isPayable = (goods: GoodsModel, fee?: GoodsShippingFee) =>
  !isOnlyDueLater(goods) && !obstacleWithShipping(goods, fee)

export const isSum = ({ key }: GoodsFeeRow) => key?.text === feeTitles.total

/** The seller's shipping methods to the warehouse, for auctioned items. */
export function japanShippingMethods(row: GoodsFeeRow, { goods, fee }: Pick<FeeContext, 'goods' | 'fee'>) {
  return goods.site_id === siteIds.yahooAuctions && isJapanShipping(row) ? fee?.methods?.org_list : undefined
}

const isDuty = ({ key }: GoodsFeeRow) => key?.text === feeTitles.duty
const dependsOnPrice = (row: GoodsFeeRow, group: Pick<GoodsFeeGroup, 'type'>) =>
  isDuty(row) || (isFeeOrLegacyGroup(group) && !isJapanShipping(row))

/** For some rows, the app has newer data than the item's record. */
export function valueOfRow(row: GoodsFeeRow, group: Pick<GoodsFeeGroup, 'type'>, context: FeeContext) {
  if (isBusinessPriceGoods(context.goods) && dependsOnPrice(row, group)) return '-'
  if (context.awaitsFee && (isJapanShipping(row) || isSum(row))) return '查询中…'
  if (isSum(row) && cannotReachWarehouse(context.fee)) return '-'
  const methods = japanShippingMethods(row, context)
  if (methods) {
    const [method] = methods
    if (!method) return '物流方式待定'
    if (methods.length > 1) return '多种物流，和国际运费一同支付'
    return method.price ? yenText(method.price) : `${method.name}，得标后确定运费`
  }
  const { text = '', text_v2 } = row.val ?? {}
  return text_v2 || (group.type === 'attr' && context.facts?.get(row.key?.text ?? '')) || text
}

const tariffTip: GoodsFeeRow = {
  val: { text: '包裹总关税低于50人民币时免征', text_v2: '', dialog_title: '', dialog_content: '', more: undefined },
}

export function tipsOfRow(row: GoodsFeeRow) {
  if (row.key?.tips.length) return row.key.tips
  return isDuty(row) ? [tariffTip] : []
}
