import { wishIssues } from '~/api/freebuy/codes'
import {
  freePurchaseGetCartInfoById,
  freePurchaseGetSiteInfo,
  freePurchaseParseGoodsByUrl,
  type ParsedLink,
  type RequestedGoods,
} from '~/api/freebuy/freePurchase'
import { makeState } from '~/device/makeState'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { Query } from '~/ui/state/Query'
import { parseAmount } from '~/ui/text/price/amounts'
import type { FormArgs } from '../openers'
import { Fee } from './Fee'

/** The user's description of an item that the service only buys after reviewing it. */
export class FreePurchaseDraft {
  /** The back end's data about the shop and the item. */
  readonly start
  item = { name: '', spec: '', price: '', count: 1 }
  hasAgreed = false
  /** The form has closed, so late responses are ignored. */
  private isLeft = false
  readonly fee = new Fee()
  /** The description when the form opened or was last sent. If it is unchanged, closing the form loses nothing. */
  private savedItem = this.item
  readonly validation = new FormValidation(() => this.issues)

  constructor(readonly args: FormArgs) {
    this.start = new Query(async () => {
      const start = await this.fetchParsedLink()
      if (!this.isLeft) this.fill(start.goods_detail)
      return start
    })
    makeState(this)
  }

  get isNew() {
    return Boolean(this.args.link)
  }

  private async fetchParsedLink(): Promise<Partial<ParsedLink>> {
    const { link, parsed, site_id = '', cart_id = '' } = this.args
    if (parsed) return parsed
    // If the back end can't read the page of the link, the user fills in the form themselves.
    if (link) return (await freePurchaseParseGoodsByUrl({ url: link }).catch((error) => this.showError(error))) ?? {}
    const [site_info, goods_detail] = await Promise.all([
      freePurchaseGetSiteInfo({ site_id }),
      freePurchaseGetCartInfoById({ id: cart_id }),
    ])
    return { site_info, goods_detail }
  }

  private fill({ pname = '', spu_str = '', price_jp = '', buy_count = 1 }: Partial<RequestedGoods> = {}) {
    const price = parseAmount(price_jp)
    this.item = { name: pname, spec: spu_str, price: String(price || ''), count: buy_count || 1 }
    this.savedItem = this.item
    if (price || this.args.parsed) void this.fee.load(price)
  }

  changeItem(more: Partial<FreePurchaseDraft['item']>) {
    if (more.price !== undefined && more.price !== this.item.price) this.fee.loadSoon(parseAmount(more.price))
    this.item = { ...this.item, ...more }
  }

  agree(hasAgreed: boolean) {
    this.hasAgreed = hasAgreed
  }

  markSaved() {
    this.savedItem = this.item
  }

  get hasUnsent() {
    const { name, spec, price, count } = this.item
    const { savedItem } = this
    return name !== savedItem.name || spec !== savedItem.spec || price !== savedItem.price || count !== savedItem.count
  }

  private get issues(): (FormIssue<'agreement' | 'name' | 'price' | 'count'> | false)[] {
    const { name, price, count } = this.item
    const [wrongPrice, wrongCount] = [wishIssues.price(parseAmount(price)), wishIssues.count(count)]
    return [
      !this.hasAgreed && ['agreement', '请先同意注意事项'],
      !name.trim() && ['name', '请填写商品名称'],
      !price && ['price', '请填写商品价格'],
      wrongPrice !== '' && ['price', wrongPrice],
      wrongCount !== '' && ['count', wrongCount],
    ]
  }

  get description() {
    const { name, spec, price, count } = this.item
    const goods = this.start.value?.goods_detail
    return {
      origin_purl: this.args.link ?? goods?.origin_purl ?? '',
      pname: name,
      spu_str: spec,
      goods_price_jp: price,
      buy_count: count,
      pimg: goods?.pimg ?? '',
    }
  }

  private showError(error: unknown) {
    if (!this.isLeft) showToastMessage(messageOf(error))
    return undefined
  }

  dispose() {
    this.isLeft = true
    this.fee.dispose()
  }
}
