import { serviceOptions } from '~/api/checkout/serviceKinds'
import type { GoodsModel, PurchaseActionKind } from '~/api/goods'
import { SharedPreferenceKey } from '~/device/preferences'
import { addToCart } from '~/features/cart/addToCart'
import { loadCheckoutPage, openCheckoutPage } from '~/features/checkout/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { toldOnce } from '~/stores/kept/UserValue'
import { sendUserActionEvent } from '~/stores/statistics'
import { withLoading } from '~/ui/feedback/feedback'
import { haveAtHand } from '~/ui/state/moments/useAtHand'
import { type AuctionBidMode, openAuctionBidSheet, openBargainSheet } from '../openers'
import { hindranceWithShipping, isBoughtAtOnce, meetsCategoryCheckLevel } from '../rules/buying'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { explainFee } from './explanations'
import { PurchaseRoad } from './PurchaseRoad'

const freightCollectNotice = toldOnce(SharedPreferenceKey.freightCollectNotice)

/** The ways to buy the goods of a page. Each begins with who buys, and ends in the cart or hands over to the checkout. */
export class GoodsPurchase {
  /** While one way is on its way to its first sheet, a tap on the button of another doesn't open a second one over it. */
  private readonly start = oneAtATime((way: () => Promise<void>) => way())

  constructor(private readonly page: GoodsDetailPageState) {}

  /** What a tap on the chosen variant begins, too. */
  buy = () => (this.page.goods && isBoughtAtOnce(this.page.goods) ? this.buyNow() : this.addToCart())

  addToCart = () => this.start(this.walkToCart)
  buyNow = () => this.start(this.walkToCheckout)
  bid = () => this.start(() => this.openAuction('bidding'))
  /** For the price at which the auction ends at once. */
  buyAtOwnPrice = () => this.start(() => this.openAuction('buyNowPrice'))
  bargain = () => this.start(this.openBargain)

  private walkToCart = async () => {
    const road = await this.begin('add_cart')
    if (!road || !(await road.walk())) return
    const { pid, site_id, origin_pid } = road.goods
    this.report('add_cart', road)
    const { asText: options } = this.page.sellerOptions
    const added = { pid, site_id, origin_pid, count: road.quantity, options, services: road.services }
    if (!(await addToCart(added, this.page.scene))) this.catchUp()
  }

  private walkToCheckout = async () => {
    if (this.mustExplainFreight()) return
    const road = await this.begin('buy_now')
    if (!road) return
    haveAtHand(loadCheckoutPage)
    if (!(await road.walk())) return
    // Statistics count whoever wants to buy, also if the freight of a large goods puts him off.
    this.report('buy_now', road)
    if (!(await road.seeLargeFreight())) return
    const { pid, pimg, tags, tags_v2, final_price_jp, buy_model } = road.goods
    await openCheckoutPage({
      purchase: {
        kind: 'buyNow',
        pid,
        buy_count: road.quantity,
        isSelf: buy_model === 1,
        user_options: this.page.sellerOptions.asText,
        vas_options: road.services && JSON.stringify(serviceOptions(road.services)),
      },
      scene: this.page.scene,
      known: [
        {
          pname: this.page.translation.title,
          pimg,
          tags,
          tags_v2,
          price_jp: final_price_jp,
          buy_count: road.quantity,
        },
      ],
    })
    this.catchUp()
  }

  private openBargain = async () => {
    const road = await this.begin('bargain')
    if (!road) return
    const { goods, settleServices } = road
    const isBuyable = () => this.mayBuy(goods)
    await openBargainSheet({ goods, scene: this.page.scene, settleServices, isBuyable })
  }

  private async openAuction(mode: AuctionBidMode) {
    const road = await this.begin('auction')
    if (!road || this.mustExplainFreight()) return
    const { goods, settleServices } = road
    const { scene, parts } = this.page
    const shippingFee = () => parts.shippingFee
    if (await openAuctionBidSheet({ mode, goods, scene, settleServices, shippingFee })) this.catchUp()
  }

  /** The user may have bought the last piece, or somebody else has. */
  private catchUp() {
    this.page.loading.catchUp()
  }

  /**
   * Begins a purchase. After a sign-in it goes on with the goods as the new user sees it, if he can buy it. The panel of variants opens
   * also for one that can't be bought: it says why, and has the others. So does the sheet for asking a seller for less, which then only
   * asks.
   */
  private async begin(purpose: PurchaseActionKind) {
    if (!(await ensureLoggedInAsync())) return undefined
    const goods = await withLoading(this.page.loading.ready)
    if (!goods) return undefined
    const road = new PurchaseRoad(this.page, goods, purpose)
    const hasOwnAnswer = road.asksForVariant || purpose === 'bargain'
    return hasOwnAnswer || this.mayBuy(goods) ? road : undefined
  }

  private mayBuy(goods: GoodsModel) {
    return !hindranceWithShipping(goods, this.page.parts.shippingFee)
  }

  /** Members who pay the freight on delivery read once what that means, in place of their first purchase. */
  private mustExplainFreight() {
    const { goods } = this.page
    const { key } = goods?.introduce.find((row) => row.key?.text.includes('手续费')) ?? {}
    if (!goods || freightCollectNotice.value || !key?.dialog_content || !meetsCategoryCheckLevel(goods)) return false
    freightCollectNotice.keep(true)
    void explainFee(key, '')
    return true
  }

  private report(mt: 'add_cart' | 'buy_now', { goods: { pid, origin_pid } }: PurchaseRoad) {
    if (pid && origin_pid) void sendUserActionEvent({ ns: 'goods', mt, ext: pid, ivt: origin_pid })
  }
}
