import type { UploadedFile } from '~/api/content/upload'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { makeState } from '~/device/makeState'

/** A photo that the back end knows by its `key`. What was chosen here shows under a `url` of this phone's. */
export interface ReviewPhoto extends UploadedFile {
  /** Where the back end has it. */
  address: string
  /** Its place among the app's own files, where a draft keeps it. Photos of an existing post have none. */
  path?: string
  /** What is still to be written there. */
  file?: File
}

interface Told {
  title: string
  content: string
  /** From 1 to 5. */
  orderScore?: number
  expressScore?: number
  photos: ReviewPhoto[]
  /** The lines of the order that it is about, once the user has chosen. */
  goodsList?: string[]
  /** The goods of the post that is changed. */
  pids?: string[]
}

/** All that the user has told of an order so far. */
export class ReviewDraft implements Told {
  title = ''
  content = ''
  orderScore?: number = undefined
  expressScore?: number = undefined
  photos: ReviewPhoto[] = []
  goodsList?: string[] = undefined
  pids?: string[] = undefined
  private kept: Pick<Told, 'title' | 'content' | 'photos'>

  constructor(told: Partial<Told> = {}) {
    Object.assign(this, told)
    this.kept = { title: this.title, content: this.content, photos: this.photos }
    makeState(this)
  }

  change(changed: Partial<Told>) {
    Object.assign(this, changed)
  }

  /** Takes over what was written later, and is still to be saved. */
  goOnWith({ title, content, orderScore, expressScore, photos, goodsList, pids }: ReviewDraft) {
    this.change({ title, content, orderScore, expressScore, photos, goodsList, pids })
  }

  /** All that is told by now is safe elsewhere. */
  keep() {
    const { title, content, photos } = this
    this.kept = { title, content, photos }
  }

  /** Whether work would be lost. Stars are soon tapped again. */
  get hasUnsaved() {
    const { title, content, photos, kept } = this
    return title !== kept.title || content !== kept.content || photos !== kept.photos
  }

  /** The lines of the order that it is about: without a choice those of the changed post, or all. */
  goodsAmong(goods: GoodsListItem[]) {
    const usual = goods.filter(({ pid }) => !this.pids || this.pids.includes(pid))
    return this.goodsList ?? usual.map(({ id }) => id)
  }
}
