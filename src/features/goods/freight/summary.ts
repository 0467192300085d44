import type { FreightEstimate } from '~/api/goods/freight'

export function freightSummary({ single_order_count: singleCount, merge_order_count: mergedCount, total }: FreightEstimate) {
  if (!singleCount && !mergedCount) return '很抱歉，小柚娘没有识别到和查看商品相似的订单发货数据。'
  const kinds =
    singleCount && mergedCount
      ? `其中${singleCount}个订单为单商品发货，${mergedCount}个订单为合单发货`
      : `均为${singleCount ? '单商品' : '合单'}发货`
  return `小柚娘为您找到${total}个订单，${kinds}，请参考运费。`
}
