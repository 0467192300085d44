import {
  type GoodsFeedback as Feedback,
  orderGoodsAddReply,
  orderGoodsFeedback,
  orderGoodsGetFeedback,
  orderGoodsGetPicListByOrderGoodsIdV1,
  type UnboxingRecord,
} from '~/api/aftersales/photos'
import { type UploadedFile, uploadedFile, uploadUploadImage } from '~/api/content/upload'
import { jsonToIntList, jsonToString, listOf, orEmpty, record } from '~/api/road/read'
import { mayHaveArrived } from '~/api/road/request'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { draftOf, forgetDraft } from '~/stores/user/drafts'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { doneWithLoading, showToastMessage } from '~/ui/feedback/feedback'
import { flipped } from '~/ui/input/choices/option'
import { addPhotos } from '~/ui/photo/sendPhoto'
import { Loaded } from '~/ui/state/Loaded'
import type { PhotosArgs } from '../openers'
import { hasComplained, isHandled } from '../photos/UnboxingPhotos'

export const mostPictures = 4

const keptDraft = record({ text: jsonToString, photoIds: jsonToIntList, pictures: orEmpty(listOf(uploadedFile)) })

/** What the user has written and chosen so far, for a complaint or for an answer. */
class Draft {
  text = ''
  /** The photos of the warehouse that show what is wrong. */
  photoIds: number[] = []
  /** His own. */
  pictures: UploadedFile[] = []

  constructor() {
    makeState(this)
  }

  write(text: string) {
    this.text = text
  }

  flip(photoId: number) {
    this.photoIds = flipped(this.photoIds, photoId)
  }

  show(pictures: UploadedFile[]) {
    this.pictures = pictures
  }

  goOnWith(kept: unknown) {
    Object.assign(this, keptDraft(kept))
  }
}

export interface Complaint {
  record: UnboxingRecord
  /** What the user has complained about, if he has. */
  feedback?: Feedback
}

/** The last word of the service or of the user. What the system writes is no answer. */
export const latestWord = ({ process_logs }: UnboxingRecord) =>
  process_logs.findLast(({ sender_type }) => sender_type === 'admin' || sender_type === 'user')

/** Tells the warehouse what is wrong with a goods, and answers it later. */
export class GoodsFeedback {
  readonly complaint: Loaded<Complaint>
  readonly draft: Draft
  private readonly name: string

  constructor(
    private readonly goods: PhotosArgs,
    private readonly close: (isSent: boolean) => void,
  ) {
    const { order_goods_id, service_type = 0 } = goods
    const asked = { order_goods_id, service_type }
    // Each service has taken photos of its own, and those ticked of one say nothing about another.
    this.name = `complaint about ${order_goods_id} after service ${service_type}`
    this.draft = draftOf(
      this.name,
      () => new Draft(),
      (draft, kept) => draft.goOnWith(kept),
    )
    this.complaint = new Loaded(
      async () => {
        const [record, feedback] = await Promise.all([orderGoodsGetPicListByOrderGoodsIdV1(asked), orderGoodsGetFeedback(asked)])
        return { record, feedback }
      },
      { isAlive: true },
    )
  }

  readonly addPictures = oneAtATime(async () => {
    const { draft } = this
    const sent = await addPhotos({ known: draft.pictures.length, most: mostPictures, upload: uploadUploadImage })
    draft.show([...draft.pictures, ...sent])
  })

  readonly submit = oneAtATime(async () => {
    const record = this.complaint.value?.record
    if (!record) return
    const { abnormal_info } = record
    if (abnormal_info?.op_status !== undefined && !isHandled(record)) await this.reply(abnormal_info.abnormal_id)
    else if (hasComplained(record)) showToastMessage('已反馈过，无法再次反馈')
    else await this.complain()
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
          imgs: JSON.stringify(pictures.map(({ key }) => key)),
          selected_pic_ids: JSON.stringify(photoIds),
        }),
      ({ record }) => hasComplained(record),
    )
    if (!isSent) return
    forgetDraft(this.name)
    this.close(true)
  }

  private async reply(abnormal_id: string) {
    const content = this.draft.text.trim()
    if (!content) return void showToastMessage('请输入回复内容')
    const { order_sn } = this.goods
    const isSent = await this.send(
      () => orderGoodsAddReply({ order_sn, abnormal_id, content }),
      ({ record }) => latestWord(record)?.content === content,
    )
    if (!isSent) return
    this.draft.write('')
    showToastMessage('回复成功')
    await this.complaint.refresh()
  }

  /** After a lost answer it looks whether the words have arrived. What was refused stays written, and the page shows how things are. */
  private send(request: () => Promise<void>, isThere: (complaint: Complaint) => boolean) {
    return doneWithLoading(async () => {
      try {
        await request()
      } catch (error) {
        await this.complaint.refresh()
        if (!mayHaveArrived(error) || !this.complaint.value || !isThere(this.complaint.value)) throw error
      }
    })
  }
}

/** Asks before an empty complaint is sent: each goods has only one, to which later only words can be added. */
const aboutNothing = {
  title: '还没有说明问题',
  content: '每件商品只能提交一次反馈，之后不能再补充照片。请先描述问题、选择照片或上传图片。',
  cancelText: '去填写',
  confirmText: '仍要提交',
}
