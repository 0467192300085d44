import type { GoodsFeeGroup, GoodsFeeRow, GoodsShippingFee } from '~/api/goods/fees'
import type { GoodsModel } from '~/api/goods/model'
import { siteIds } from '~/api/sellers/siteIds'
import type { UserActionScene } from '~/stores/statistics'
import { yenText } from '~/ui/text/price/amounts'
import { hindranceWithShipping, isBusinessPriceGoods, isStranded } from '../../rules/buying'
import { isFeeOrLegacyGroup, isWayThroughJapan } from '../../rules/fees'

/** What the rows of a goods are read with. */
export interface FeeContext {
  goods: GoodsModel
  scene: UserActionScene
  fee?: GoodsShippingFee
  /** The shop is still being asked for it: what it was the last time would mislead. */
  awaitsFee?: boolean
  /** Facts about the goods in Chinese, under their labels. */
  facts?: Map<string, string>
}

/** What was traded before is only looked at, and nothing is due for an auction before it is won. */
const isOnlyDueLater = ({ others }: GoodsModel) => others?.goods_type === '2' || others?.goods_type === '3'

/** Whether the user could pay for the goods now. */
export const isPayable = (goods: GoodsModel, fee?: GoodsShippingFee) =>
  !isOnlyDueLater(goods) && !hindranceWithShipping(goods, fee)

/** Ends a list of costs. */
export const isSum = ({ key }: GoodsFeeRow) => key?.text === '合计'

/** On auctions the seller may offer several ways through Japan. */
export function waysThroughJapan(row: GoodsFeeRow, { goods, fee }: Pick<FeeContext, 'goods' | 'fee'>) {
  return goods.site_id === siteIds.yahooAuctions && isWayThroughJapan(row) ? fee?.methods?.org_list : undefined
}

const isDuty = ({ key }: GoodsFeeRow) => key?.text === '翔澜通专线推测关税'
/** Whether a cost goes up and down with the price of the goods. */
const followsPrice = (row: GoodsFeeRow, group: Pick<GoodsFeeGroup, 'type'>) =>
  isDuty(row) || (isFeeOrLegacyGroup(group) && !isWayThroughJapan(row))

/** What a row says. The app knows some of it better than the reply. */
export function valueOfRow(row: GoodsFeeRow, group: Pick<GoodsFeeGroup, 'type'>, context: FeeContext) {
  if (isBusinessPriceGoods(context.goods) && followsPrice(row, group)) return '-'
  if (context.awaitsFee && (isWayThroughJapan(row) || isSum(row))) return '查询中…'
  if (isSum(row) && isStranded(context.fee)) return '-'
  const ways = waysThroughJapan(row, context)
  if (ways) {
    const [way] = ways
    if (!way) return '物流方式待定'
    if (ways.length > 1) return '多种物流，和国际运费一同支付'
    return way.price ? yenText(way.price) : `${way.name}，得标后确定运费`
  }
  const { text = '', text_v2 } = row.val ?? {}
  return text_v2 || (group.type === 'attr' && context.facts?.get(row.key?.text ?? '')) || text
}

const tariffTip: GoodsFeeRow = {
  val: { text: '包裹总关税低于50人民币时免征', text_v2: '', dialog_title: '', dialog_content: '', more: undefined },
}

/** The small print under a row. */
export function tipsOfRow(row: GoodsFeeRow) {
  if (row.key?.tips.length) return row.key.tips
  return isDuty(row) ? [tariffTip] : []
}

/** The list within a reply to which a path such as `others.steps` leads, if it does. */
export function listAt(reply: unknown, path: string): unknown[] {
  const found = path
    .split('.')
    .reduce<unknown>((part, name) => (Object.hasOwn(Object(part), name) ? Object(part)[name] : undefined), reply)
  return Array.isArray(found) ? found : []
}

/** Goods of these sites from this price on can hardly be cancelled or returned. */
export function isHighValue({ site_id, is_new, final_price_jp }: Pick<GoodsModel, 'site_id' | 'is_new' | 'final_price_jp'>) {
  return (
    (site_id === siteIds.mercari || (site_id === siteIds.surugaya && !is_new)) &&
    Number(final_price_jp.replaceAll(',', '')) > 16_000
  )
}
