import { reaction, runInAction } from 'mobx'
import {
  type AuctionBidInfo,
  type AuctionBidRequest,
  auctionGetAuctionBidInfo,
  bidRefusals,
  bidTimes,
} from '~/api/checkout/auctionBid'
import { packagingCodes, serviceOptions } from '~/api/checkout/serviceKinds'
import { ApiError } from '~/api/client/request'
import { type GoodsModel, goodsDetail } from '~/api/goods'
import { nameOf } from '~/api/goods/model'
import { bidTypes } from '~/api/lists/codes'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import type { CheckoutArgs } from '~/features/checkout/openers'
import { type ServiceChoice, showServicesSheet } from '~/features/services/openers'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { offByDefault } from '~/stores/storage/StoredValue'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { parseAmount, yenText } from '~/ui/text/price/amounts'
import { type AuctionBidArgs, openLargeGoodsFreightPage } from '../openers'
import { confirmConfusableWords } from '../purchase/explanations'
import { hasAuctionEnded } from '../rules/auctions'
import { japanShipping } from '../rules/fees'
import { BidFee } from './BidFee'

/** On this site, all users see a bid at once, as the new price. */
const openBidSite = siteIds.mercari
const keepsBox = [packagingCodes.keepsBox, packagingCodes.sealedBox]

export const fetchGoods = (pid: string, scene: UserActionScene = {}) =>
  goodsDetail({ pid }, { pay_src: userActionSceneName(scene) })

export const bundleByDefault = new StoredUserValue(SharedPreferenceKey.defaultApplyBundle, offByDefault)

/** Also for a purchase at the buy-now price. */
export class AuctionBid {
  /** As typed, in whole yen. */
  price = ''
  quantity: number
  /** Whether the bid is placed only shortly before the auction ends. */
  isLate = false
  /** Whether the item travels through Japan insured and tracked. */
  isInsured: boolean
  isBundled: boolean
  services?: ServiceChoice
  readonly fee: BidFee
  readonly validation = new FormValidation(() => this.issue)
  private readonly stopWatching: () => void

  constructor(
    public goods: GoodsModel,
    private readonly args: Omit<AuctionBidArgs, 'goods'>,
  ) {
    this.isInsured = Boolean(args.isInsured)
    this.isBundled = this.canBundle && bundleByDefault.value
    this.quantity = Math.max(1, Math.min(goods.max_sell_count ?? 1, goods.min_sell_count || 1))
    this.fee = new BidFee(() => this.request, goods.site_id, args.scene)
    makeState(this)
    // Reloads the auction when its end has come, since a late bid may have extended it.
    this.stopWatching = reaction(
      () => this.hasEnded,
      (hasEnded) => hasEnded && void this.catchUp(),
    )
    if (!this.isBidding) void this.fee.load()
  }

  get isBidding() {
    return this.args.mode === 'bidding'
  }

  get auction() {
    return this.goods.others?.auction
  }

  get hasEnded() {
    return Boolean(this.auction && hasAuctionEnded(this.auction))
  }

  private get pricedGoods(): GoodsModel {
    const { goods, auction, isBidding } = this
    return {
      ...goods,
      final_price_jp: (isBidding ? auction?.current_price_jp : auction?.buy_now_price_jp) ?? '',
      final_price_rmb: (isBidding ? auction?.current_price_rmb : auction?.buy_now_price_rmb) ?? '',
    }
  }

  get canBundle() {
    return this.goods.enable_bundle
  }

  get isOpenBid() {
    return this.goods.site_id === openBidSite
  }

  private get currentPrice() {
    return parseAmount(this.auction?.current_price_jp)
  }

  private get step() {
    return this.auction?.auction_count ? this.auction.bid_add_step : 0
  }

  get proposedMin() {
    return Math.trunc(this.currentPrice + Math.max(this.step, this.isOpenBid ? 100 : 0))
  }

  private get buyNowPrice() {
    return Math.trunc(parseAmount(this.auction?.buy_now_price_jp))
  }

  /** In yen; 0 until the user has typed a price. */
  get offeredPrice() {
    return this.isBidding ? Number(this.price) : this.buyNowPrice
  }

  get yuan() {
    return (this.offeredPrice * parseAmount(this.goods.exchange_rate)).toFixed(2)
  }

  /** In yen. */
  get tax() {
    const rate = this.auction?.tax_rate ?? 0
    return rate > 0 ? Math.trunc(this.offeredPrice * this.quantity * rate) : undefined
  }

  private get shipping() {
    const { shippingFee } = this.args
    // Only the item page asks the shop for its freight. Bids from the list of auctions can't show it.
    if (this.goods.async_fetch?.store_shipping_fee && !shippingFee) return undefined
    return japanShipping(this.goods, shippingFee?.())?.val
  }

  get canInsure() {
    return this.shipping?.more?.express_guard === 1
  }

  get shippingText() {
    const { more, text = '' } = this.shipping ?? {}
    if (more?.express_guard === undefined) return ''
    const fee = this.isInsured ? more.guard_yes_fee_jp : more.guard_no_fee_jp
    const feeText = parseAmount(fee) ? yenText(fee) : text
    return feeText && this.isBundled ? '将申请同捆，卖家通过后设置运费补差' : feeText
  }

  setPrice(price: string) {
    const isTooMuch = this.buyNowPrice > 0 && Number(price) > this.buyNowPrice
    if (isTooMuch) showToastMessage('出价不能高于一口价')
    this.price = isTooMuch ? String(this.buyNowPrice) : price
    this.fee.loadSoon()
  }

  changeQuantity(count: number) {
    if (this.isBidding) return void showToastMessage('出价竞拍只支持一件')
    if (count > (this.goods.max_sell_count ?? 0)) return void showToastMessage('超出购买限制')
    this.quantity = count
    this.fee.loadSoon()
  }

  changeBundled(isBundled: boolean) {
    if (isBundled && this.services && keepsBox.includes(this.services.packaging_type))
      return void showNotice('不可同时选择同捆和保留原箱服务')
    this.isBundled = isBundled
  }

  changeInsured(isInsured: boolean) {
    this.isInsured = isInsured
  }

  changeLate(isLate: boolean) {
    this.isLate = isLate
  }

  async chooseServices() {
    const services = await showServicesSheet({
      goods: this.pricedGoods,
      chosen: this.services,
      mayPropose: true,
      bundle: this.isBundled,
      scene: this.args.scene,
    })
    if (services) this.setServices(services)
  }

  /** Returns nothing if the user can't bid or declined. */
  async confirm(): Promise<CheckoutArgs | undefined> {
    const { goods, isBundled, quantity } = this
    const bid = this.request
    if (!this.validation.check()) return undefined
    const answers = { cancelText: '取消', confirmText: '已确认' }
    if (goods.confusable_words && !(await confirmConfusableWords(goods.confusable_words, answers))) return undefined
    const info = await this.checkBid(bid)
    if (!info) return undefined
    const answer = await this.askForServices()
    if (!answer) return undefined
    const { pid, pimg, tags, tags_v2 } = goods
    const vas_options = answer.services && serviceOptions(answer.services)
    return {
      purchase: { kind: 'auction', bid, info, apply_bundle: isBundled, vas_options },
      scene: this.args.scene,
      goodsPreview: [{ pid, pname: nameOf(goods), pimg, tags, tags_v2, price_jp: bid.bid_price_jp, buy_count: quantity }],
    }
  }

  dispose() {
    this.stopWatching()
    this.fee.dispose()
  }

  private get request(): AuctionBidRequest {
    return {
      pid: this.goods.pid,
      bid_type: this.isBidding ? bidTypes.bid : bidTypes.buyNow,
      bid_count: this.quantity,
      bid_time_type: this.isLate ? bidTimes.late : bidTimes.now,
      jp_shipping_guard: this.isInsured ? 1 : 0,
      bid_price_jp: String(this.offeredPrice),
    }
  }

  private get issue(): FormIssue<'auction' | 'count' | 'price'> | undefined {
    const { offeredPrice, quantity } = this
    if (this.hasEnded) return ['auction', '竞拍已结束']
    if (!this.isBidding) return quantity > (this.goods.max_sell_count ?? 1) ? ['count', '超出购买限制'] : undefined
    const isTooLow = !offeredPrice || offeredPrice < this.currentPrice + this.step
    return isTooLow ? ['price', `出价最低为当前价格+出价单位，即${yenText(this.proposedMin)}`] : undefined
  }

  private async checkBid(bid: AuctionBidRequest): Promise<AuctionBidInfo | undefined> {
    const response = await withLoading(() =>
      auctionGetAuctionBidInfo(bid, userActionSceneName(this.args.scene ?? {}), this.isBundled).catch((error) => {
        if (error instanceof ApiError && Object.values(bidRefusals).includes(error.code)) return error
        throw error
      }),
    )
    if (!(response instanceof ApiError)) return response
    void this.catchUp()
    await showNotice(response.message, { confirmText: '确认' })
    return undefined
  }

  private async catchUp() {
    const goods = await fetchGoods(this.goods.pid, this.args.scene).catch(() => this.goods)
    runInAction(() => (this.goods = goods))
  }

  /** Lets the user choose services if the item page is behind the sheet. Elsewhere, they only accept a large item's freight. */
  private async askForServices(): Promise<{ services?: ServiceChoice } | undefined> {
    const { pricedGoods: goods, services: chosen, isBundled: bundle } = this
    const { askForServices, scene } = this.args
    if (askForServices) {
      const services = await askForServices({ goods, chosen, bundle })
      return services && { services }
    }
    if (!goods.is_large) return { services: chosen }
    return (await openLargeGoodsFreightPage({ goods, scene })) ? {} : undefined
  }

  private setServices(services: ServiceChoice) {
    this.services = services
  }
}
