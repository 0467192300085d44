import {
  type GoodsFeedback as Feedback,
  orderGoodsAddReply,
  orderGoodsFeedback,
  orderGoodsGetFeedback,
  orderGoodsGetPicListByOrderGoodsIdV1,
  type UnboxingRecord,
} from '~/api/aftersales/photos'
import { jsonToIntList, jsonToString, listOf, orEmpty, record } from '~/api/client/read'
import { isLostResponse } from '~/api/client/request'
import { type UploadedFile, uploadedFile, uploadUploadImage } from '~/api/content/upload'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { clearDraft, draftOf } from '~/stores/user/drafts'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, tryWithLoading } from '~/ui/feedback/feedback'
import { toggled } from '~/ui/input/choices/option'
import { FormValidation } from '~/ui/input/fields/FormValidation'
import { addPhotos } from '~/ui/photo/sendPhoto'
import { Query } from '~/ui/state/Query'
import type { PhotosArgs } from '../openers'
import { hasComplained, isHandled } from '../photos/UnboxingPhotos'

export const maxPictures = 4

const storedDraft = record({ text: jsonToString, photoIds: jsonToIntList, pictures: orEmpty(listOf(uploadedFile)) })

class Draft {
  text = ''
  /** The ids of the warehouse's photos that show the problem. */
  photoIds: number[] = []
  pictures: UploadedFile[] = []

  constructor() {
    makeState(this)
  }

  setText(text: string) {
    this.text = text
  }

  togglePhoto(photoId: number) {
    this.photoIds = toggled(this.photoIds, photoId)
  }

  setPictures(pictures: UploadedFile[]) {
    this.pictures = pictures
  }

  restore(json: unknown) {
    Object.assign(this, storedDraft(json))
  }
}

export interface Complaint {
  record: UnboxingRecord
  feedback?: Feedback
}

export const latestMessage = ({ process_logs }: UnboxingRecord) =>
  process_logs.findLast(({ sender_type }) => sender_type === 'admin' || sender_type === 'user')

export class GoodsFeedback {
  readonly complaint: Query<Complaint>
  readonly draft: Draft
  /** Only replies require a text. */
  readonly validation = new FormValidation(() => (this.draft.text.trim() ? undefined : ['text', '请输入回复内容']))
  private readonly name: string

  constructor(
    private readonly goods: PhotosArgs,
    private readonly close: (isSent: boolean) => void,
  ) {
    const { order_goods_id, service_type = 0 } = goods
    const params = { order_goods_id, service_type }
    // Each service takes its own photos, so each has a draft of its own.
    this.name = `complaint about ${order_goods_id} after service ${service_type}`
    this.draft = draftOf(this.name, () => new Draft())
    this.complaint = new Query(async () => {
      const [record, feedback] = await Promise.all([orderGoodsGetPicListByOrderGoodsIdV1(params), orderGoodsGetFeedback(params)])
      return { record, feedback }
    }, 'order')
  }

  readonly addPictures = oneAtATime(async () => {
    const { draft } = this
    const pictures = await addPhotos({ currentCount: draft.pictures.length, max: maxPictures, upload: uploadUploadImage })
    draft.setPictures([...draft.pictures, ...pictures])
  })

  /** Resolves with `true` after a reply, which the page then shows. */
  readonly submit = oneAtATime(async () => {
    const record = this.complaint.value?.record
    if (!record) return false
    const { abnormal_info } = record
    if (abnormal_info?.op_status !== undefined && !isHandled(record)) return this.reply(abnormal_info.abnormal_id)
    if (hasComplained(record)) showToastMessage('已反馈过，无法再次反馈')
    else await this.complain()
    return false
  })

  private async complain() {
    const { text, photoIds, pictures } = this.draft
    const saysNothing = !text.trim() && !photoIds.length && !pictures.length
    if (saysNothing && !(await showConfirmDialog(aboutNothing))) return
    const { order_sn, order_goods_id } = this.goods
    const isSent = await this.send(
      () =>
        orderGoodsFeedback({
          order_sn,
          order_goods_id,
          comment: text,
          imgs: pictures.map(({ key }) => key),
          selected_pic_ids: photoIds,
        }),
      ({ record }) => hasComplained(record),
    )
    if (!isSent) return
    clearDraft(this.name)
    this.close(true)
  }

  private async reply(abnormal_id: string) {
    if (!this.validation.check()) return false
    const content = this.draft.text.trim()
    const { order_sn } = this.goods
    const isSent = await this.send(
      () => orderGoodsAddReply({ order_sn, abnormal_id, content }),
      ({ record }) => latestMessage(record)?.content === content,
    )
    if (!isSent) return false
    this.draft.setText('')
    showToastMessage('回复成功')
    await this.complaint.refresh()
    return true
  }

  private send(request: () => Promise<void>, isThere: (complaint: Complaint) => boolean) {
    return tryWithLoading(async () => {
      try {
        await request()
      } catch (error) {
        await this.complaint.refresh()
        if (!isLostResponse(error) || !this.complaint.value || !isThere(this.complaint.value)) throw error
      }
    })
  }
}

/** Asks before the user sends an empty complaint: there is only one for each item, and later they can only add text to it. */
const aboutNothing = {
  title: '还没有说明问题',
  content: '每件商品只能提交一次反馈，之后不能再补充照片。请先描述问题、选择照片或上传图片。',
  cancelText: '去填写',
  confirmText: '仍要提交',
}
