import type { GoodsModel } from '~/api/goods'
import { showToastMessage } from '~/ui/feedback/feedback'

export function checkQuantity({ rest_buy_count, max_sell_count, others }: GoodsModel, count: number) {
  const countLeft = rest_buy_count ?? 0
  const step = others?.per_add_count ?? 0
  const refusal =
    countLeft > 0 && count > countLeft
      ? '没有更多库存啦~'
      : count > (max_sell_count ?? 0)
        ? '此商品限购'
        : count < step
          ? `此商品最少加购${step}件`
          : undefined
  showToastMessage(refusal)
  return !refusal
}
