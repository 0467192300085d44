import { isLostResponse } from '~/api/client/request'
import {
  expressGetCustomsInspectionInfo,
  expressUploadCustomsInspectionInfo,
  type Inspection,
  isUnknownToCustoms,
} from '~/api/shipping/inspection'
import { makeState } from '~/device/makeState'
import { fillInRealName } from '~/features/address/fillInRealName'
import { oneAtATime } from '~/navigation/oneAtATime'
import { clearDraft, draftOf } from '~/stores/user/drafts'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { Query } from '~/ui/state/Query'
import { CustomsDocuments } from './CustomsDocuments'
import { goodsUseText } from './Purpose'

/** Collects the data that customs require for a parcel that they hold: the user's identity, and the purpose of the items. */
export class CustomsInspection {
  readonly info: Query<Inspection>
  readonly papers: CustomsDocuments
  readonly validation = new FormValidation(() => this.issue)

  constructor(
    private readonly order_sn: string,
    private readonly close: (isSent: boolean) => void,
  ) {
    this.papers = draftOf(this.name, () => new CustomsDocuments(order_sn))
    makeState(this)
    this.info = new Query(this.read, 'order')
  }

  private get name() {
    return `customs inspection of ${this.order_sn}`
  }

  /** If the user has no verified name, the page for that opens first. */
  private async read() {
    const { order_sn } = this
    try {
      return await expressGetCustomsInspectionInfo({ order_sn })
    } catch (error) {
      if (!isUnknownToCustoms(error) || !(await showConfirmDialog(whoIsIt))) throw error
      await fillInRealName()
      return expressGetCustomsInspectionInfo({ order_sn })
    }
  }

  get issue(): FormIssue<'agreement' | 'identity' | 'letter' | 'note'> | undefined {
    const { hasAgreed, photos, use, signature, note } = this.papers
    const { user_auth_info: owner, need_note_for_self } = this.info.value ?? {}
    if (!hasAgreed) return ['agreement', '为了保障您的合法权益，请先阅读并同意用户协议和隐私政策']
    if (!owner?.idcard_name || !owner.idcard_num) return ['identity', '请先完成实名认证']
    if (!photos.front) return ['identity', '请上传身份证人像面照片']
    if (!photos.back) return ['identity', '请上传身份证国徽面照片']
    if (!use) return ['letter', '请选择物品用途']
    if (!signature) return ['letter', '请完成签名']
    if (need_note_for_self && !note) return ['note', '请上传手写自用说明']
    return undefined
  }

  /** If that fails, nothing is lost, and the user can send everything again. */
  readonly submit = oneAtATime(async () => {
    const { photos, use, signature, note, receipts } = this.papers
    if (!this.validation.check() || !this.info.value || !use) return
    const form = {
      order_sn: this.order_sn,
      idcard_imgs: [photos.front?.key, photos.back?.key],
      user_sign_img: signature?.key ?? '',
      use: goodsUseText(use),
      declaration_info: this.info.value.declaration,
      pay_imgs: [...receipts.values()].map(({ key }) => key),
      note_for_self_img: note?.key ?? '',
    }
    const failure = await withLoading(() => expressUploadCustomsInspectionInfo(form).then(() => undefined, failureNotice))
    if (failure) return void (await showNotice(...failure))
    clearDraft(this.name)
    await showNotice('提交成功')
    this.close(true)
  })
}

const failureNotice = (error: unknown): Parameters<typeof showNotice> =>
  isLostResponse(error)
    ? ['查验信息可能已经提交。网络恢复后请再保存一次，重复提交没有影响。', { title: '没有收到回复' }]
    : [messageOf(error), { title: '提交失败' }]

const whoIsIt = {
  title: '请完成实名认证',
  content: '海关需要核对包裹主人的身份，请先填写实名信息，再提交查验信息。',
  confirmText: '填写信息',
}
