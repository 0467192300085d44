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
import { PagePlaces } from './PagePlaces'
import { GoodsPictures } from './pictures/GoodsPictures'
import { SellerOptions } from './SellerOptions'

export interface GoodsDetailArgs {
  pid: string
  site_id?: string
  scene?: UserActionScene
  /** Whether the page may give way to the same goods of other sellers; it may when left out. */
  canSwitchGoods?: boolean
  /** The goods was opened as the cheapest of several: the page says so, and shows the article's facts in place of the fees. */
  isLowestPrice?: boolean
  /** What the place that it was opened from knows already. */
  known?: Partial<GoodsListItem>
}

/** What the page of a goods knows, each subject in a part of its own. Its sections read them. */
export class GoodsDetailPageState {
  readonly places = new PagePlaces()
  readonly timings = new GoodsTimings()
  readonly pictures = new GoodsPictures(() => this.goods, this.timings)
  readonly translation = new GoodsTranslation(() => this.goods)
  readonly parts: DeferredGoodsParts
  readonly more: MoreGoods
  readonly sellerOptions = new SellerOptions()
  readonly favourite: GoodsFavourite
  readonly purchase = new GoodsPurchase(this)
  readonly loading: GoodsLoading
  /** Notices that the user closed, by their words. */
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
    void this.loading.open()
  }

  /** The goods that shows. */
  get goods(): GoodsModel | undefined {
    return this.loading.goods
  }

  /** The id of the goods that shows, or of the one that is on its way. */
  get pid() {
    return this.goods?.pid ?? this.opening.pid
  }

  /** The picture that a list has just shown, as long as the goods' first one is the same: not another colour, nor one that was withheld. */
  get knownPicture() {
    const { goods, opening, pictures } = this
    const isFirst = goods?.pid === opening.pid && pictures.shown[0] === goods.all_image_list[0]
    return isFirst ? opening.known?.pimg : undefined
  }

  get scene(): UserActionScene {
    return this.opening.scene ?? {}
  }

  /** Another goods shows, or more is known of the same. */
  shown(goods: GoodsModel) {
    this.hasSeenSuggestion = false
    this.pictures.show(goods)
    this.translation.show(goods)
    this.sellerOptions.show(goods)
  }

  /** All is known that one request can tell. The rest comes by ways of its own. */
  settled(goods: GoodsModel) {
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

  /** The goods is sold out while another variant isn't. The page suggests that once, and again when it has been read anew. */
  get suggestsVariants() {
    const { stock, spu_info, no_stock_suggest_pid } = this.goods ?? {}
    return stock === 0 && Boolean(spu_info?.goods_list.length && no_stock_suggest_pid) && !this.hasSeenSuggestion
  }

  forgetSuggestion() {
    this.hasSeenSuggestion = true
  }

  get showsTimings() {
    return goodsDebugTime.value
  }

  dispose() {
    this.loading.dispose()
    this.pictures.dispose()
    this.translation.dispose()
  }
}
