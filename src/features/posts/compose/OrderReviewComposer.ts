import { jsonToDoubleOrNone } from '~/api/client/read'
import { uploadUploadImage } from '~/api/content/upload'
import { postGetPostsDetail } from '~/api/posts/posts'
import {
  commentCommentOrder,
  commentGetCommentList,
  commentGetOrderCommentConfig,
  type MyReview,
  ownPostsOnPage,
  type ReviewComposeConfig,
  reviewStatus,
} from '~/api/posts/reviews'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { oneAtATime } from '~/navigation/oneAtATime'
import { wallet } from '~/stores/user/wallet'
import { sendWithLoading, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { addPhotos } from '~/ui/photo/sendPhoto'
import { Query } from '~/ui/state/Query'
import { readReviewDraft, removeReviewDraft, saveReviewDraft } from '../drafts'
import { openShareOrderPage } from '../openers'
import { ReviewDraft, type ReviewPhoto } from './ReviewDraft'
import { markedWords } from './reviewTags'

export const maxPhotos = 20

export interface ReviewedOrder {
  order_sn: string
  /** The id of the post, if the user changes one instead of writing a new one. */
  post_id?: string
  refusal?: string
}

export class OrderReviewComposer {
  /** The text so far: a draft, the post that the user changes, or nothing yet. */
  readonly draft: Query<ReviewDraft>
  /** The goods of the order, and the reward for a post. The user can write before they are loaded, but not publish. */
  readonly config: Query<ReviewComposeConfig>

  constructor(
    private order: ReviewedOrder,
    private readonly leave: () => void,
  ) {
    this.config = new Query(() => commentGetOrderCommentConfig({ order_sn: order.order_sn }), 'order')
    this.draft = new Query(() => this.loadDraft())
    makeState(this)
  }

  get refusal() {
    return this.order.refusal
  }

  dispose() {
    for (const photo of this.draft.value?.photos ?? []) URL.revokeObjectURL(photo.url)
  }

  private async loadDraft() {
    // An order has one post at most, which the user then changes. If the app can't find out, they write a new one. The back end
    // refuses that if there is a post, and the draft becomes a change of it.
    if (!this.order.post_id) this.order = await withOwnPost(this.order).catch(() => this.order)
    const { order_sn, post_id } = this.order
    return (await readReviewDraft(order_sn)) ?? (post_id ? await fetchPost(post_id) : new ReviewDraft())
  }

  private goodsIn(draft: ReviewDraft) {
    return draft.chosenGoodsIds(this.config.value?.order_goods_list ?? [])
  }

  readonly addPhotos = oneAtATime(async () => {
    const draft = this.draft.value
    if (!draft) return
    const photos = await addPhotos({ currentCount: draft.photos.length, max: maxPhotos, upload })
    draft.change({ photos: [...draft.photos, ...photos] })
  })

  private async save(draft: ReviewDraft) {
    await saveReviewDraft(this.order.order_sn, draft, this.goodsIn(draft))
    draft.markSaved()
  }

  readonly saveDraft = oneAtATime(async () => {
    const draft = this.draft.value
    if (!draft) return false
    try {
      await this.save(draft)
      showToastMessage('保存成功~')
      return true
    } catch (error) {
      writeUserLog('the draft of a post was not kept', error)
      showToastMessage('保存失败，手机空间可能不足')
      return false
    }
  })

  readonly publish = oneAtATime(async () => {
    const draft = this.draft.value
    if (!draft) return
    const { order_sn } = this.order
    const config = this.config.value ?? (await withLoading(() => commentGetOrderCommentConfig({ order_sn })))
    if (!config) return
    const outcome = await sendWithLoading(() => commentCommentOrder(this.fieldsOf(draft, config)))
    // After a lost response, the user's own posts show whether this one has arrived. The draft is saved as it was sent, since an
    // older draft would later open instead of the post.
    if (outcome === 'lost') {
      this.save(draft).catch(() => {})
      return void openShareOrderPage({ tab: 'inner' })
    }
    if (outcome !== 'sent') return
    void removeReviewDraft(order_sn)
    wallet.refresh().catch(() => {})
    this.leave()
    showToastMessage('提交成功')
  })

  private fieldsOf(draft: ReviewDraft, { order_goods_list }: ReviewComposeConfig) {
    const { title, content, orderScore = 0, expressScore, photos } = draft
    const chosen = draft.chosenGoodsIds(order_goods_list)
    const { order_sn, post_id } = this.order
    return {
      order_sn,
      order_score: orderScore ? orderScore.toFixed(1) : '0',
      pids: chosen.flatMap((id) => order_goods_list.find((goods) => goods.id === id)?.pid ?? []),
      ...(expressScore && { express_score: expressScore.toFixed(1) }),
      title,
      content,
      topics: markedWords(content, 'topic'),
      keywords: markedWords(content, 'keyword'),
      images: photos.map(({ path, key }) => ({ path: path?.split('/').at(-1) ?? null, image: key })),
      ...(post_id && { post_id }),
    }
  }
}

async function upload(file: File): Promise<ReviewPhoto> {
  const { key, url: storedUrl } = await uploadUploadImage(file)
  return { key, storedUrl, file, path: `review_photos/${crypto.randomUUID()}`, url: URL.createObjectURL(file) }
}

async function withOwnPost({ order_sn }: ReviewedOrder): Promise<ReviewedOrder> {
  const post = await ownPostAbout(order_sn)
  return { order_sn, post_id: post?.posts?.id, refusal: post?.status === reviewStatus.refused ? post.reason_desc : undefined }
}

/** Searches the user's latest hundred posts. Reading more of them would take too long. */
async function ownPostAbout(order_sn: string, page = 1): Promise<MyReview | undefined> {
  const ownPosts = await commentGetCommentList(page)
  const post = ownPosts.find(({ posts }) => posts?.ext_data.order_sn === order_sn)
  return post || ownPosts.length < ownPostsOnPage || page === 5 ? post : ownPostAbout(order_sn, page + 1)
}

async function fetchPost(post_id: string) {
  const { title, content, images, ext_data } = (await postGetPostsDetail({ post_id })).posts_info
  return new ReviewDraft({
    title,
    content,
    orderScore: jsonToDoubleOrNone(ext_data.order_score),
    expressScore: jsonToDoubleOrNone(ext_data.express_score) || undefined,
    photos: images.map(({ image }) => ({ key: image, storedUrl: image, url: image })),
    pids: ext_data.pids.length ? ext_data.pids : undefined,
  })
}
