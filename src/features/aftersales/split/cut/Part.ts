import type { UploadedFile } from '~/api/content/upload'
import { makeState } from '~/device/makeState'
import { Asking, type Lack } from '~/ui/input/fields/Asking'

/** A part of a goods that gets a package of its own, while the user describes it. */
export class Part {
  text = ''
  /** In yen, as the user has typed it. */
  price = ''
  readonly asking = new Asking(() => this.lack)

  constructor(public pictures: readonly UploadedFile[]) {
    makeState(this)
  }

  show(pictures: readonly UploadedFile[]) {
    this.pictures = pictures
  }

  describe(text: string) {
    this.text = text
  }

  charge(price: string) {
    this.price = price
  }

  private get lack(): Lack<'text' | 'price'> | undefined {
    if (!this.text.trim()) return ['text', '请填写拆分包裹的整体内容描述']
    return this.price ? undefined : ['price', '请填写拆分新包裹整体价格']
  }
}
