import type { UploadedFile } from '~/api/content/upload'
import { makeState } from '~/device/makeState'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'

/** A part of an item that gets a package of its own, while the user describes it. */
export class Part {
  text = ''
  /** In yen. */
  price = ''
  readonly validation = new FormValidation(() => this.issues)

  constructor(public pictures: readonly UploadedFile[]) {
    makeState(this)
  }

  setPictures(pictures: readonly UploadedFile[]) {
    this.pictures = pictures
  }

  describe(text: string) {
    this.text = text
  }

  setPrice(price: string) {
    this.price = price
  }

  private get issues(): (FormIssue<'text' | 'price'> | false)[] {
    return [!this.text.trim() && ['text', '请填写拆分包裹的整体内容描述'], !this.price && ['price', '请填写拆分新包裹整体价格']]
  }
}
