import { unlessArrived } from '~/api/client/changes'
import { orderGetDetailV2 } from '~/api/orders/operations'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { expressUserEditFilingInfo } from '~/api/shipping/filing'
import { oneAtATime } from '~/navigation/oneAtATime'
import { clearDraft, draftOf } from '~/stores/user/drafts'
import { tryWithLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { isSentBack } from './isSentBack'
import { type FilingAdvice, showFilingAdviceSheet } from './openers'

/** Returns whether the explanation was sent; if not, it stays as a draft. */
export const explainGoods = oneAtATime(async ({ pname, order_goods_id }: OrderGoods, order_sn: string) => {
  const draftName = `what ${order_goods_id} is`
  const draft = draftOf<{ advice?: FilingAdvice }>(draftName, () => ({}))
  const advice = await showFilingAdviceSheet({ pname, advice: draft.advice, isRequired: true })
  if (!advice) return false
  draft.advice = advice
  const { name, model } = advice
  const hasArrived = async () => {
    const { order_goods_list } = await orderGetDetailV2({ order_sn })
    return !order_goods_list.some((line) => line.order_goods_id === order_goods_id && isSentBack(line))
  }
  const params = { order_sn, order_goods_id, brand: name, spu: model }
  if (!(await tryWithLoading(() => expressUserEditFilingInfo(params).catch(unlessArrived(hasArrived))))) return false
  clearDraft(draftName)
  const content = `已填写商品信息，请等待重新申请备案 通常需要4～7个工作日\n建议品名: ${name}\n建议规格型号:${model}`
  await showNotice(content, { title: '提交成功', confirmText: '我知道了', align: 'start' })
  return true
})
