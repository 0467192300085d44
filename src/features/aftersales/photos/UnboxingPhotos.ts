import {
  complaintStatus,
  ofNoPiece,
  orderGoodsConfirmAbnormalClose,
  orderGoodsConfirmPicByOrderGoodsId,
  orderGoodsGetPicListByOrderGoodsIdV1,
  orderGoodsUserConfirmAbnormal,
  type UnboxingRecord,
} from '~/api/aftersales/photos'
import { photoCodes } from '~/api/checkout/serviceKinds'
import { oneAtATime } from '~/navigation/oneAtATime'
import { type ConfirmOptions, showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, tryWithLoading } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'
import { openGoodsFeedbackPage, type PhotosArgs } from '../openers'

export const isHandled = ({ abnormal_info }: UnboxingRecord) => abnormal_info?.op_status === complaintStatus.handled
export const hasComplained = ({ has_feedback }: UnboxingRecord) => has_feedback

interface Answer {
  text: string
  /** Left out once the user has answered. */
  action?: 'confirm' | 'confirmWrong' | 'confirmClose' | 'leave'
  isDue?: boolean
}

export function answerTo(record: UnboxingRecord): Answer {
  const { order_goods_info: goods, need_user_confirm_info, remind_confirm_info, is_warehoused, pic_list } = record
  // Boxes are photographed from outside for free, which leaves nothing to confirm.
  const isOpened = pic_list.some(({ type }) => type !== ofNoPiece)
  const isAsked = need_user_confirm_info?.need_confirm
  const leave = isAsked && need_user_confirm_info.abnormal_id ? 'confirmWrong' : 'leave'
  if (remind_confirm_info?.need_confirm) return { text: '确认异常关闭', action: 'confirmClose', isDue: true }
  if (goods?.pic_type === photoCodes.wrongGoods && isAsked) return { text: '确认开箱照片', action: leave, isDue: true }
  if (goods?.pic_type === photoCodes.wrongGoods || !is_warehoused) return { text: '返回', action: leave }
  if (goods?.confirm) return isOpened ? { text: '已确认开箱照片' } : { text: '返回', action: leave }
  return { text: '确认无异常', action: 'confirm', isDue: true }
}

/** The photos that the warehouse took when it opened an item. The user confirms them, or complains. */
export class UnboxingPhotos {
  readonly record

  constructor(
    private readonly goods: PhotosArgs,
    private readonly leave: () => void,
  ) {
    const { order_goods_id, service_type = 0 } = goods
    this.record = new Query(() => orderGoodsGetPicListByOrderGoodsIdV1({ order_goods_id, service_type }), 'order')
  }

  readonly answer = oneAtATime(async (action: Answer['action']) => {
    const { order_sn, order_goods_id } = this.goods
    const { need_user_confirm_info, remind_confirm_info } = this.record.value ?? {}
    if (action === 'leave') this.leave()
    if (action === 'confirm')
      await this.confirmAndSend({ content: '是否确认开箱照片?' }, () =>
        orderGoodsConfirmPicByOrderGoodsId({ order_sn, order_goods_id }),
      )
    if (action === 'confirmWrong') {
      const { abnormal_id = '' } = need_user_confirm_info ?? {}
      const isSent = await this.confirmAndSend({ title: '提示', content: '是否需要确认错漏发照片？' }, () =>
        orderGoodsUserConfirmAbnormal({ order_sn, order_goods_id, abnormal_id }),
      )
      if (isSent) this.leave()
    }
    if (action === 'confirmClose' && remind_confirm_info?.abnormal_id) {
      const { abnormal_id } = remind_confirm_info
      const isSent = await this.confirmAndSend(closing, () => orderGoodsConfirmAbnormalClose({ order_sn, abnormal_id }))
      if (isSent) showToastMessage('已确认关闭')
    }
  })

  /** After a success, the photos reload by themselves. */
  private async confirmAndSend(question: ConfirmOptions, send: () => Promise<void>) {
    if (!(await showConfirmDialog(question))) return void console.debug('cancel')
    const isSent = await tryWithLoading(send)
    if (!isSent) void this.record.refresh()
    return isSent
  }

  readonly complain = () => openGoodsFeedbackPage(this.goods)
}

const closing: ConfirmOptions = {
  title: '提示',
  content: '确认后异常将关闭，原站订单会给卖家确认收货，订单无法进一步售后，是否确认？',
  isFinal: true,
}
