import type { OrderGoods } from '~/api/orders/orderGoods'
import { expressUserEditFilingInfo } from '~/api/shipping/filing'
import { withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { showFilingAdviceSheet } from './openers'

/** Lets the user say more exactly what a goods is, after its filing was refused. Answers whether that was sent. */
export async function explainGoods({ pname, order_goods_id }: OrderGoods) {
  const advice = await showFilingAdviceSheet({ pname })
  if (!advice) return false
  const { name, model } = advice
  const isSent = await withLoading(async () => {
    await expressUserEditFilingInfo({ order_goods_id, brand: name, spu: model })
    return true
  })
  if (!isSent) return false
  const content = `已填写商品信息，请等待重新申请备案 通常需要4～7个工作日\n建议品名: ${name}\n建议规格型号:${model}`
  await showNotice(content, { title: '提交成功', confirmText: '我知道了' })
  return true
}
