import { observable } from 'mobx'
import type { GoodsModel } from '~/api/goods'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { makeState } from '~/device/makeState'
import { goodsDebugTime } from '~/features/developer/settings'
import { sendUserActionEvent, type UserActionScene } from '~/stores/statistics'
import { GoodsPurchase } from '../purchase/GoodsPurchase'
import { DeferredGoodsParts } from './DeferredGoodsParts'
import { GoodsFavourite } from './GoodsFavourite'
import { GoodsLoading } from './GoodsLoading'
import { GoodsTimings } from './GoodsTimings'
import { GoodsTranslation } from './GoodsTranslation'
import { MoreGoods } from './MoreGoods'
import { GoodsPictures } from './pictures/GoodsPictures'
import { SectionRefs } from './SectionRefs'
import { SellerOptions } from './SellerOptions'

export interface GoodsDetailArgs {
  pid: string
  site_id?: string
  scene?: UserActionScene
  /** Whether the page may show another seller's offer if this item is gone. Allowed by default. */
  canSwitchGoods?: boolean
  /** Whether the item was opened as the cheapest of several offers. The page then shows the product's facts instead of fees. */
  isLowestPrice?: boolean
  /** The data of the list or card from which the item was opened. */
  known?: Partial<GoodsListItem>
}

export class GoodsDetailPageState {
  readonly places = new SectionRefs()
  readonly timings = new GoodsTimings()
  readonly pictures = new GoodsPictures(() => this.goods, this.timings)
  readonly translation = new GoodsTranslation(() => this.goods)
  readonly parts: DeferredGoodsParts
  readonly more: MoreGoods
  readonly sellerOptions = new SellerOptions()
  readonly favourite: GoodsFavourite
  readonly purchase = new GoodsPurchase(this)
  readonly loading: GoodsLoading
  private readonly closedNotices = observable.set<string>()
  private hasSeenSuggestion = false

  constructor(
    readonly opening: GoodsDetailArgs,
    readonly leave: () => void,
  ) {
    this.parts = new DeferredGoodsParts(this)
    this.more = new MoreGoods()
    this.favourite = new GoodsFavourite(this)
    this.loading = new GoodsLoading(this)
    makeState(this)
    void sendUserActionEvent({ ns: 'goods', mt: 'pv', ent: this.pid })
    void this.loading.start()
  }

  get goods(): GoodsModel | undefined {
    return this.loading.goods
  }

  get pid() {
    return this.goods?.pid ?? this.opening.pid
  }

  /**
   * The picture by which a list has shown this item. Missing if it isn't the first picture here: for another variant, or if it
   * was removed as risky.
   */
  get knownPicture() {
    const { goods, opening, pictures } = this
    const isFirst = goods?.pid === opening.pid && pictures.shown[0] === goods.all_image_list[0]
    return isFirst ? opening.known?.pimg : undefined
  }

  get scene(): UserActionScene {
    return this.opening.scene ?? {}
  }

  /** Called when the page shows another item, or a newer response for the same one. */
  handleShown(goods: GoodsModel) {
    console.debug(`[Comment] controller not empty: ${Boolean(goods.comment)}`)
    this.hasSeenSuggestion = false
    this.pictures.applyGoods(goods)
    this.translation.applyGoods(goods)
    this.sellerOptions.applyGoods(goods)
  }

  /** Called when the response for the item is complete. Loads the parts that it lacks. */
  handleSettled(goods: GoodsModel) {
    this.parts.load(goods)
    this.more.load(goods)
  }

  get riskNotices() {
    return this.goods?.detail_risk_notice.filter(({ msg }) => msg && !this.closedNotices.has(msg)) ?? []
  }

  get hasNotices() {
    return this.suggestsVariants || this.riskNotices.length > 0
  }

  closeNotice(words: string) {
    this.closedNotices.add(words)
  }

  get isSoldOut() {
    return this.goods?.stock === 0 && !this.parts.unpaidOrder && !this.parts.mayBeHeld
  }

  /** The suggestion appears once after each reload. */
  get suggestsVariants() {
    const { spu_info, no_stock_suggest_pid } = this.goods ?? {}
    return this.isSoldOut && Boolean(spu_info?.goods_list.length && no_stock_suggest_pid) && !this.hasSeenSuggestion
  }

  forgetSuggestion() {
    this.hasSeenSuggestion = true
  }

  get showsTimings() {
    return goodsDebugTime.value
  }

  dispose() {
    console.debug('[GoodsDetail] dispose')
    this.loading.dispose()
    this.pictures.dispose()
    this.translation.dispose()
  }
}
