import { serviceOptions } from '~/api/checkout/serviceKinds'
import type { GoodsModel, PurchaseActionKind } from '~/api/goods'
import { buyModels } from '~/api/lists/codes'
import { SharedPreferenceKey } from '~/device/preferences'
import { addToCart } from '~/features/cart/addToCart'
import { loadCheckoutPage, openCheckoutPage } from '~/features/checkout/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { toldOnce } from '~/stores/storage/StoredUserValue'
import { withLoading } from '~/ui/feedback/feedback'
import { preload } from '~/ui/state/hooks/usePreload'
import { type AuctionBidMode, openAuctionBidSheet, openBargainSheet } from '../openers'
import { isBoughtAtOnce, meetsCategoryCheckLevel, obstacleWithShipping } from '../rules/buying'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'
import { explainFee } from './explanations'
import { PurchaseFlow } from './PurchaseFlow'

const freightCollectNotice = toldOnce(SharedPreferenceKey.freightCollectNotice)

/** All ways to buy the goods of a page: each lets the user sign in first, and leads to the cart or the checkout. */
export class GoodsPurchase {
  /** Begins one way to buy. Until its first sheet opens, taps on the buttons of the others do nothing, so that no second sheet opens. */
  private readonly start = oneAtATime((way: () => Promise<void>) => way())

  constructor(private readonly page: GoodsDetailPageState) {}

  /** Buys the goods at once or puts it into the cart, as fits the goods. */
  buy = () => (this.page.goods && isBoughtAtOnce(this.page.goods) ? this.buyNow() : this.addToCart())

  addToCart = () => this.start(this.walkToCart)
  buyNow = () => this.start(this.walkToCheckout)
  bid = () => this.start(() => this.openAuction('bidding'))
  /** Buys an auctioned item at once, at its buy-now price. */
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
    preload(loadCheckoutPage)
    if (!(await road.walk())) return
    // Statistics count everybody who wants to buy, even if the freight of a large item then puts them off.
    this.report('buy_now', road)
    if (!(await road.seeLargeFreight())) return
    const { pid, pimg, tags, tags_v2, final_price_jp, buy_model } = road.goods
    await openCheckoutPage({
      purchase: {
        kind: 'buyNow',
        pid,
        buy_count: road.quantity,
        isSelf: buy_model === buyModels.atOnce,
        user_options: this.page.sellerOptions.asText,
        vas_options: road.services && JSON.stringify(serviceOptions(road.services)),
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

  /** Reads the goods again, since the user may have bought the last piece. */
  private catchUp() {
    this.page.loading.catchUp()
  }

  /**
   * Begins a purchase: lets the user sign in, and waits for the goods as it is for them. Returns nothing if they can't buy it. Two sheets open
   * even then: the panel of variants, since another one may be on sale, and the one that asks the seller for a lower price.
   */
  private async begin(purpose: PurchaseActionKind) {
    if (!(await ensureLoggedInAsync())) return undefined
    const goods = await withLoading(this.page.loading.ready)
    if (!goods) return undefined
    const road = new PurchaseFlow(this.page, goods, purpose)
    const hasOwnAnswer = road.asksForVariant || purpose === 'bargain'
    return hasOwnAnswer || this.mayBuy(goods) ? road : undefined
  }

  private mayBuy(goods: GoodsModel) {
    return !obstacleWithShipping(goods, this.page.parts.shippingFee)
  }

  /** Some members pay the freight on delivery. Explains that once to each of them, instead of beginning their first purchase. */
  private mustExplainFreight() {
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
