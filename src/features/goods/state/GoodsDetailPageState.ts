import { observable } from 'mobx'
import type { GoodsModel } from '~/api/goods'
import { makeState } from '~/device/makeState'
import { goodsDebugTime } from '~/features/developer/settings'
import { oneAtATime } from '~/navigation/oneAtATime'
import { sendUserActionEvent, type UserActionScene } from '~/stores/statistics'
import { GoodsFavourite } from './GoodsFavourite'
import { type GoodsDetailArgs, GoodsLoading } from './GoodsLoading'
import { GoodsTranslation } from './GoodsTranslation'
import { MoreGoods } from './MoreGoods'
import { GoodsPictures } from './pictures/GoodsPictures'
import { SectionRefs } from './SectionRefs'
import { SellerOptions } from './SellerOptions'

export class GoodsDetailPageState {
  readonly sectionRefs = new SectionRefs()
  readonly translation = new GoodsTranslation(() => this.goods)
  readonly moreGoods = new MoreGoods()
  readonly sellerOptions = new SellerOptions()
  readonly loading: GoodsLoading
  readonly pictures: GoodsPictures
  readonly favourite: GoodsFavourite
  /** Runs one purchase at a time, so that a tap on another button opens no second sheet. */
  readonly startPurchase = oneAtATime((start: () => Promise<void>) => start())
  private readonly closedNotices = observable.set<string>()
  private hasSeenSuggestion = false

  constructor(
    readonly args: GoodsDetailArgs,
    readonly leave: () => void,
  ) {
    this.loading = new GoodsLoading(args, { leave, onShow: (goods) => this.show(goods), onSettle: this.moreGoods.load })
    this.pictures = new GoodsPictures(() => this.goods, this.loading.timings)
    this.favourite = new GoodsFavourite(this.loading)
    makeState(this)
    void sendUserActionEvent({ ns: 'goods', mt: 'pv', ent: this.pid })
    void this.loading.start()
  }

  get goods(): GoodsModel | undefined {
    return this.loading.goods
  }

  get pid() {
    return this.loading.pid
  }

  get parts() {
    return this.loading.parts
  }

  /**
   * The picture by which a list has shown this item. Missing if it isn't the first picture here: for another variant, or if it
   * was removed as risky.
   */
  get previewPicture() {
    const { goods, args, pictures } = this
    const isFirst = goods?.pid === args.pid && pictures.urls[0] === goods.all_image_list[0]
    return isFirst ? args.preview?.pimg : undefined
  }

  get scene(): UserActionScene {
    return this.args.scene ?? {}
  }

  private show(goods: GoodsModel) {
    console.debug(`[Comment] controller not empty: ${Boolean(goods.comment)}`)
    this.hasSeenSuggestion = false
    this.pictures.applyGoods(goods)
    this.translation.applyGoods(goods)
    this.sellerOptions.applyGoods(goods)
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
