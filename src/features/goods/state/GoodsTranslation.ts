import { type GoodsModel, translateGetGoodsDetailZh } from '~/api/goods'
import type { GoodsDescription } from '~/api/goods/description'
import { nameOf } from '~/api/goods/model'
import type { GoodsSpuInfo } from '~/api/goods/spu'
import { makeState } from '~/device/makeState'
import { UserFacingError } from '~/device/UserFacingError'
import { LatestRequest } from '~/stores/LatestRequest'
import { reportFailedReload } from '~/stores/reloads'
import { goodsNames } from '~/stores/search/goodsNames'
import { searchSettings } from '~/stores/search/searchSettings'
import { showToastMessage } from '~/ui/feedback/feedback'
import { AiTranslation } from './AiTranslation'

export class GoodsTranslation {
  isShown = false
  private pid = ''
  /** The translation of the site's data: facts, fees, options, sizes. */
  private translated?: GoodsDescription
  /** Whether `translated` was requested. */
  private isAsked = false
  private readonly request = new LatestRequest()
  /** The translation of the long texts, which arrives word by word. */
  private aiTranslation?: AiTranslation
  private lastAiTranslation?: AiTranslation

  constructor(private readonly getGoods: () => GoodsModel | undefined) {
    makeState(this)
  }

  private get goods() {
    return this.getGoods()
  }

  /** Sections show the original of missing texts. */
  get description() {
    return this.isShown ? this.translated : undefined
  }

  get ai() {
    return this.isShown ? this.readable : undefined
  }

  /** An older translation stays until the newer one is complete, so that nothing moves. */
  private get readable() {
    return this.aiTranslation?.isComplete ? this.aiTranslation : (this.lastAiTranslation ?? this.aiTranslation)
  }

  get isTranslating() {
    return this.aiTranslation?.status === 'translating'
  }

  get title() {
    const { goods } = this
    return goods ? (this.isShown && goodsNames.getTranslation(goods.pname)) || nameOf(goods) : ''
  }

  get spuInfo(): GoodsSpuInfo | undefined {
    const spu = this.goods?.spu_info
    const { spu_info } = this.description ?? {}
    return spu_info?.labels.size ? { ...spu_info, goods_list: spu?.goods_list ?? [] } : spu
  }

  /** Another item is shown untranslated, unless the user's settings say otherwise. */
  applyGoods({ pid }: GoodsModel) {
    if (pid === this.pid) return this.renewDescription()
    this.pid = pid
    this.reset()
    if (searchSettings.goodsDetailDefaultTranslate) this.toggle()
  }

  /** Requests the translation only if that hasn't been done yet, failed, or brought no text. */
  toggle() {
    this.isShown = !this.isShown
    if (!this.isShown || !this.goods) return
    void goodsNames.translate([this.goods.pname])
    if (!this.isAsked) void this.loadDescription()
    if (!this.aiTranslation || this.aiTranslation.status === 'failed' || this.aiTranslation.lacksWords) this.startAiTranslation()
  }

  /** Translates the long texts once more, if the user isn't satisfied. */
  translateAgain() {
    this.startAiTranslation(true)
  }

  dispose() {
    this.aiTranslation?.cancel()
    this.request.cancel()
  }

  private reset() {
    this.aiTranslation?.cancel()
    this.isShown = false
    this.translated = undefined
    this.isAsked = false
    this.request.cancel()
    this.aiTranslation = undefined
    this.lastAiTranslation = undefined
  }

  private startAiTranslation(isRetry = false) {
    const { pid = '', site_id = '' } = this.goods ?? {}
    this.aiTranslation?.cancel()
    if (this.readable?.detail || this.readable?.baseInfoText) this.lastAiTranslation = this.readable
    this.aiTranslation = new AiTranslation(isRetry ? `${pid}_r` : pid, Number(site_id) || 0)
  }

  /**
   * Translates an item again that was reloaded, since its fees may have changed. Until then, the fees are untranslated; all other
   * texts stay, so that nothing moves.
   */
  private renewDescription() {
    this.request.cancel()
    this.isAsked = false
    if (this.translated) this.translated = { ...this.translated, introduce_group: [] }
    if (this.isShown) void this.loadDescription()
  }

  private loadDescription() {
    this.isAsked = true
    return this.request.send(
      () => translateGetGoodsDetailZh({ pid: this.pid }),
      (translated) => (this.translated = translated),
      (error) => {
        this.isAsked = false
        if (this.translated) return reportFailedReload(error)
        if (!(error instanceof UserFacingError)) throw error
        showToastMessage(error.message)
      },
    )
  }
}
