import { normalizeGoodsLinkInput } from '~/api/goods/goodsLinks'
import { makeState } from '~/device/makeState'
import { findLinkedGoods, openLinkedGoods } from '~/features/search/linkedGoods'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'

export class PastedLink {
  readonly validation = new FormValidation(() => this.issue)

  constructor(public text = '') {
    makeState(this)
  }

  setText(text: string) {
    this.text = text
  }

  private get issue(): FormIssue<'link'> | undefined {
    return this.text.trim() ? undefined : ['link', '请输入商品链接']
  }

  readonly open = oneAtATime(async () => {
    if (!(await ensureLoggedInAsync()) || !this.validation.check()) return
    const goods = await findLinkedGoods(normalizeGoodsLinkInput(this.text) ?? this.text.trim())
    if (!goods) return
    // Empties the field once the user has applied for the item, so that they can paste the next link.
    void openLinkedGoods(goods, { kind: 'freeSite' }).then((isSent) => goods.parsed && isSent && this.setText(''))
  })
}
