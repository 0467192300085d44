import { serviceOptions } from '~/api/checkout/serviceKinds'
import type { GoodsModel, PurchaseActionKind } from '~/api/goods'
import { buyModels } from '~/api/lists/codes'
import { SharedPreferenceKey } from '~/device/preferences'
import { addToCart } from '~/features/cart/addToCart'
import { loadCheckoutPage, openCheckoutPage } from '~/features/checkout/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { shownOnce } from '~/stores/storage/StoredUserValue'
import { withLoading } from '~/ui/feedback/feedback'
import { preload } from '~/ui/state/hooks/usePreload'
import { type AuctionBidMode, openAuctionBidSheet, openBargainSheet } from '../openers'
import { isBoughtAtOnce, meetsCategoryCheckLevel, obstacleWithShipping } from '../rules/buying'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { explainFee } from './explanations'
import { PurchaseFlow } from './PurchaseFlow'

const freightCollectNotice = shownOnce(SharedPreferenceKey.freightCollectNotice)

export class GoodsPurchase {
  /** Runs one purchase at a time, so that a tap on another button opens no second sheet. */
  private readonly runOnce = oneAtATime((way: () => Promise<void>) => way())

  constructor(private readonly page: GoodsDetailPageState) {}

  buy = () => (this.page.goods && isBoughtAtOnce(this.page.goods) ? this.buyNow() : this.addToCart())

  addToCart = () => this.runOnce(this.startCartFlow)
  buyNow = () => this.runOnce(this.startCheckoutFlow)
  bid = () => this.runOnce(() => this.openAuction('bidding'))
  buyAuctionNow = () => this.runOnce(() => this.openAuction('buyNowPrice'))
  bargain = () => this.runOnce(this.openBargain)

  private startCartFlow = async () => {
    const flow = await this.createFlow('add_cart')
    if (!flow || !(await flow.run())) return
    const { pid, site_id, origin_pid } = flow.goods
    this.report('add_cart', flow)
    const { asText: options } = this.page.sellerOptions
    const added = { pid, site_id, origin_pid, count: flow.quantity, options, services: flow.services }
    if (!(await addToCart(added, this.page.scene))) this.catchUp()
  }

  private startCheckoutFlow = async () => {
    if (this.explainFreightOnce()) return
    const flow = await this.createFlow('buy_now')
    if (!flow) return
    preload(loadCheckoutPage)
    if (!(await flow.run())) return
    // Statistics count all users who want to buy, even if the freight of a large item then deters them.
    this.report('buy_now', flow)
    if (!(await flow.confirmLargeFreight())) return
    const { pid, pimg, tags, tags_v2, final_price_jp, buy_model } = flow.goods
    await openCheckoutPage({
      purchase: {
        kind: 'buyNow',
        pid,
        buy_count: flow.quantity,
        isSelf: buy_model === buyModels.atOnce,
        user_options: this.page.sellerOptions.asText,
        vas_options: flow.services && JSON.stringify(serviceOptions(flow.services)),
      },
      scene: this.page.scene,
      known: [
        {
          pid,
          pname: this.page.translation.title,
          pimg,
          tags,
          tags_v2,
          price_jp: final_price_jp,
          buy_count: flow.quantity,
        },
      ],
    })
    this.catchUp()
  }

  private openBargain = async () => {
    const flow = await this.createFlow('bargain')
    if (!flow) return
    const { goods, settleServices } = flow
    const isBuyable = () => this.mayBuy(goods)
    await openBargainSheet({ goods, scene: this.page.scene, settleServices, isBuyable })
  }

  private async openAuction(mode: AuctionBidMode) {
    const flow = await this.createFlow('auction')
    if (!flow || this.explainFreightOnce()) return
    const { goods, settleServices } = flow
    const { scene, parts } = this.page
    const shippingFee = () => parts.shippingFee
    if (await openAuctionBidSheet({ mode, goods, scene, settleServices, shippingFee })) this.catchUp()
  }

  /** Reloads the item, since the user may have bought the last piece. */
  private catchUp() {
    this.page.loading.catchUp()
  }

  /**
   * Lets the user sign in, and loads the item for them. Returns nothing if they can't buy it, unless they can still choose
   * another variant or bargain.
   */
  private async createFlow(purpose: PurchaseActionKind) {
    if (!(await ensureLoggedInAsync())) return undefined
    const goods = await withLoading(this.page.loading.waitForGoods)
    if (!goods) return undefined
    const flow = new PurchaseFlow(this.page, goods, purpose)
    const canStillChoose = flow.asksForVariant || purpose === 'bargain'
    return canStillChoose || this.mayBuy(goods) ? flow : undefined
  }

  private mayBuy(goods: GoodsModel) {
    return !obstacleWithShipping(goods, this.page.parts.shippingFee)
  }

  /** Some members pay the freight on delivery. Explains that once to each of them, instead of starting their first purchase. */
  private explainFreightOnce() {
    const { goods } = this.page
    const { key } = goods?.introduce.find((row) => row.key?.text.includes('手续费')) ?? {}
    if (!goods || freightCollectNotice.value || !key?.dialog_content || !meetsCategoryCheckLevel(goods)) return false
    freightCollectNotice.set(true)
    void explainFee(key, '')
    return true
  }

  private report(mt: 'add_cart' | 'buy_now', { goods: { pid, origin_pid } }: PurchaseFlow) {
    if (pid && origin_pid) void sendUserActionEvent({ ns: 'goods', mt, ext: pid, ivt: origin_pid })
  }
}
