import type { FreightEstimate } from '~/api/goods/freight'

export function freightSummary({ single_order_count: single, merge_order_count: merged, total }: FreightEstimate) {
  if (!single && !merged) return '很抱歉，小柚娘没有识别到和查看商品相似的订单发货数据。'
  const kinds =
    single && merged ? `其中${single}个订单为单商品发货，${merged}个订单为合单发货` : `均为${single ? '单商品' : '合单'}发货`
  return `小柚娘为您找到${total}个订单，${kinds}，请参考运费。`
}
