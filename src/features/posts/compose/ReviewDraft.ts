import type { UploadedFile } from '~/api/content/upload'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { makeState } from '~/device/makeState'

/** A photo that the back end has stored under `key`. If the user has just chosen it, `url` points to the file on this phone. */
export interface ReviewPhoto extends UploadedFile {
  /** URL of the photo at the back end. */
  storedUrl: string
  /** The path of the file in which a draft keeps the photo. Photos of an existing post have none. */
  path?: string
  /** The photo, if it has yet to be written to that file. */
  file?: File
}

interface ReviewContent {
  title: string
  content: string
  /** From 1 to 5. */
  orderScore?: number
  expressScore?: number
  photos: ReviewPhoto[]
  /** The ids of the goods in the order that the post is about, once the user has chosen them. */
  goodsList?: string[]
  /** The ids of the goods that an existing post is about. */
  pids?: string[]
}

export class ReviewDraft implements ReviewContent {
  title = ''
  content = ''
  orderScore?: number = undefined
  expressScore?: number = undefined
  photos: ReviewPhoto[] = []
  goodsList?: string[] = undefined
  pids?: string[] = undefined
  private savedContent: Pick<ReviewContent, 'title' | 'content' | 'photos'>

  constructor(initial: Partial<ReviewContent> = {}) {
    Object.assign(this, initial)
    this.savedContent = { title: this.title, content: this.content, photos: this.photos }
    makeState(this)
  }

  change(changes: Partial<ReviewContent>) {
    Object.assign(this, changes)
  }

  markSaved() {
    const { title, content, photos } = this
    this.savedContent = { title, content, photos }
  }

  /** Ratings don't count, since the user can soon repeat them. */
  get hasUnsaved() {
    const { title, content, photos, savedContent } = this
    return title !== savedContent.title || content !== savedContent.content || photos !== savedContent.photos
  }

  chosenGoodsIds(goods: GoodsListItem[]) {
    const usual = goods.filter(({ pid }) => !this.pids || this.pids.includes(pid))
    return this.goodsList ?? usual.map(({ id }) => id)
  }
}
