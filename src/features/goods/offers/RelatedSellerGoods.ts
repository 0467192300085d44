import { runInAction } from 'mobx'
import { goodsGetRelShopList, goodsGetRelShopWords, type RelShopGoods } from '~/api/goods/offers'
import { makeState } from '~/device/makeState'
import { type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { Loaded } from '~/ui/state/Loaded'

export interface RelatedSellerGoodsArgs {
  /** The article, and the offer that the user comes from, if any. */
  origin_pid?: string
  pid?: string
  site_id?: string
  scene?: UserActionScene
}

/** One goods with all who sell it, in Japanese or in Chinese. */
export class RelatedSellerGoods {
  /** `null`, if the site doesn't tell. */
  readonly found: Loaded<RelShopGoods | null>
  isTranslated = false
  /** The picture that shows. */
  picture = 0
  /** Each Japanese text with its Chinese. */
  private translation = new Map<string, string>()

  constructor(readonly args: RelatedSellerGoodsArgs) {
    this.found = new Loaded(async () => (await goodsGetRelShopList(this.asked, this.source)) ?? null)
    makeState(this)
  }

  /** The Chinese words while they show. */
  get words() {
    return this.isTranslated ? this.translation : undefined
  }

  get name() {
    const name = this.found.value?.pname ?? ''
    return this.words?.get(name) || name
  }

  look(picture: number) {
    this.picture = picture
  }

  /** An empty translation is asked for again. */
  translate() {
    this.isTranslated = !this.isTranslated
    if (this.isTranslated && !this.translation.size) void this.loadTranslation()
  }

  private async loadTranslation() {
    try {
      const words = await goodsGetRelShopWords(this.asked, this.source)
      runInAction(() => (this.translation = words))
    } catch (error) {
      showToastMessage(messageOf(error))
    }
  }

  private get asked() {
    const { pid = '', origin_pid = '', site_id = '' } = this.args
    return { pid, origin_pid, site_id }
  }

  private get source() {
    return { pay_src: userActionSceneName(this.args.scene ?? {}) }
  }
}
