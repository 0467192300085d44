import { askForCheaperPrice, askInMessage } from '~/api/checkout/cheaper'
import { type CheaperType, cheaperTypes } from '~/api/checkout/checkout'
import { serviceOptions } from '~/api/checkout/serviceKinds'
import { isLostResponse } from '~/api/client/request'
import type { GoodsModel } from '~/api/goods'
import { type CheaperRequestInfo, goodsGetGoodsCheaperInfo, orderCheckCheap } from '~/api/goods/cheaper'
import { nameOf } from '~/api/goods/model'
import { makeState } from '~/device/makeState'
import { openCheckoutPage, showGoodsAskFeeSheet } from '~/features/checkout/openers'
import { openActionLink } from '~/navigation/links'
import { userActionSceneName } from '~/stores/statistics'
import { showToastMessage, tryWithLoading, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { Query } from '~/ui/state/Query'
import { parseAmount, yenText } from '~/ui/text/price/amounts'
import type { BargainArgs } from '../openers'

const askedAndWritten = `1.卖家降到目标价后，通过站内信和推送发送通知。
2.商品产生新回复后，通过站内信发送通知。
3.留言消息5分钟后刷新。`

/** Asks a seller for a lower price. The user can also pay that price now, and have the item bought once it costs no more. */
export class Bargain {
  readonly terms: Query<CheaperRequestInfo>
  /** The title of the chosen discount. */
  discount = ''
  sendsMessage = false
  private typedAmount?: string
  readonly validation = new FormValidation(() => this.issue)

  constructor(private readonly args: BargainArgs) {
    this.terms = new Query(() => goodsGetGoodsCheaperInfo({ pid: this.goods.pid }, { pay_src: this.source }))
    makeState(this)
  }

  get goods(): GoodsModel {
    return this.args.goods
  }

  get isBuyable() {
    return this.args.isBuyable()
  }

  /** In whole yen: the typed price, or else the price of the last request. */
  get amount() {
    return this.typedAmount ?? String(parseAmount(this.terms.value?.cheapened_price_jp) || '')
  }

  get message() {
    const message = this.terms.value?.goods_ask_info
    return message?.can_send_ask ? message : undefined
  }

  get isWriting() {
    return this.sendsMessage && this.message !== undefined
  }

  choose({ title, price_jp }: CheaperRequestInfo['rate_list'][number]) {
    this.discount = title
    this.typedAmount = String(parseAmount(price_jp) || '')
  }

  setAmount(amount: string) {
    this.discount = ''
    this.typedAmount = amount
  }

  setSendsMessage(sendsMessage: boolean) {
    this.sendsMessage = sendsMessage
  }

  explain(link: string) {
    return openActionLink(link, { scene: this.args.scene })
  }

  async requestDiscount() {
    if (!this.validation.check()) return
    const { amount, message, isWriting } = this
    const isDone = await tryWithLoading(async () => {
      await this.check(amount, cheaperTypes.ask)
      if (!isWriting) await this.offer(amount, false)
    })
    if (!isDone || !isWriting || !message) return
    const pay = () => this.offer(amount, true)
    if (!(await showGoodsAskFeeSheet({ ask: message, pay, refresh: this.refreshMessage }))) return
    void showNotice(askedAndWritten, { title: '已申请还价并留言', align: 'start' })
  }

  async buy() {
    if (!this.validation.check()) return
    const { amount, isWriting } = this
    const { pid, pimg, tags, tags_v2, exchange_rate } = this.goods
    const isAllowed = await withLoading(() => this.check(amount, cheaperTypes.order))
    if (isAllowed === false) showToastMessage('暂不能以该价格购买')
    const final_price_rmb = String(Math.round(Number(amount) * Number(exchange_rate)) || '')
    const goods = { ...this.goods, final_price_jp: amount, final_price_rmb }
    const services = isAllowed && (await this.args.askForServices({ goods }))
    if (!services) return
    await openCheckoutPage({
      purchase: {
        kind: 'cheaper',
        pid,
        price_jp: amount,
        apply_goods_ask: isWriting,
        vas_options: serviceOptions(services),
      },
      scene: this.args.scene,
      goodsPreview: [{ pid, pname: nameOf(this.goods), pimg, tags, tags_v2, price_jp: amount, buy_count: 1 }],
    })
    await this.terms.refresh()
  }

  private check(price_jp: string, cheaper_type: CheaperType) {
    return orderCheckCheap({ price_jp, cheaper_type, pid: this.goods.pid }, { pay_src: this.source })
  }

  /** If the response is lost, the reloaded terms tell whether the offer arrived. */
  private async offer(price_jp: string, isWritten: boolean) {
    const offer = { pid: this.goods.pid, price_jp }
    const request: Promise<unknown> = isWritten ? askInMessage(offer) : askForCheaperPrice(offer, this.source)
    const failure = await request.then(() => undefined).catch((error: unknown) => error)
    await this.terms.refresh()
    if (failure && (this.terms.value?.user_can_cheap || !isLostResponse(failure))) throw failure
  }

  private get source() {
    return userActionSceneName(this.args.scene ?? {})
  }

  private async refreshMessage() {
    await this.terms.refresh()
    return this.message
  }

  private get issue(): FormIssue<'amount'> | undefined {
    const minPrice = this.terms.value?.threshold_price_jp ?? 0
    const amount = Number(this.amount)
    if (!(amount > 0)) return ['amount', '请输入价格']
    if (amount < minPrice) return ['amount', `最低还价${yenText(minPrice)}`]
    const price = parseAmount(this.goods.final_price_jp)
    return price && amount >= price ? ['amount', `还价须低于现价${yenText(price)}`] : undefined
  }
}
