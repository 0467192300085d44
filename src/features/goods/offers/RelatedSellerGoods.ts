import { goodsGetRelShopList, goodsGetRelShopWords, type RelShopGoods } from '~/api/goods/offers'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'

export interface RelatedSellerGoodsArgs {
  /** The id of the product, or of the offer from which the user comes. */
  origin_pid?: string
  pid?: string
  site_id?: string
  scene?: UserActionScene
}

export class RelatedSellerGoods {
  /** `null` if the site has no data about the product. */
  readonly goods: Query<RelShopGoods | null>
  isTranslated = false
  pictureIndex = 0
  private translation = new Map<string, string>()
  private readonly request = new LatestRequest()

  constructor(readonly args: RelatedSellerGoodsArgs) {
    this.goods = new Query(async () => (await goodsGetRelShopList(this.params, this.source)) ?? null)
    makeState(this)
  }

  get shownTranslation() {
    return this.isTranslated ? this.translation : undefined
  }

  get name() {
    const name = this.goods.value?.pname ?? ''
    return this.shownTranslation?.get(name) || name
  }

  setPictureIndex(index: number) {
    this.pictureIndex = index
  }

  toggleTranslation() {
    this.isTranslated = !this.isTranslated
    if (this.isTranslated && !this.translation.size) void this.loadTranslation()
  }

  dispose() {
    this.request.cancel()
  }

  private loadTranslation() {
    return this.request.send(
      () => goodsGetRelShopWords(this.params, this.source),
      (translation) => (this.translation = translation),
      (error) => showToastMessage(messageOf(error)),
    )
  }

  private get params() {
    const { pid = '', origin_pid = '', site_id = '' } = this.args
    return { pid, origin_pid, site_id }
  }

  private get source() {
    return { pay_src: userActionSceneName(this.args.scene ?? {}) }
  }
}
