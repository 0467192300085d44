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

/** The translation of the goods, and whether the page shows it. */
export class GoodsTranslation {
  isShown = false
  /** The id of the goods that was translated, or is being translated. */
  private pid = ''
  /** The translation of what the goods' site says: facts, fees, options, sizes. */
  private translated?: GoodsDescription
  /** Whether `translated` was asked for. */
  private isAsked = false
  private readonly answer = new LatestRequest()
  /** The translation of the long texts, which arrives word by word. */
  private written?: AiTranslation
  /** The last translation of the long texts. It shows until a newer one is complete. */
  private writtenBefore?: AiTranslation

  constructor(private readonly read: () => GoodsModel | undefined) {
    makeState(this)
  }

  /** The goods on the page, with all parts that were loaded later. */
  private get goods() {
    return this.read()
  }

  /** The translation, while the page shows it. Sections show the original text of what it lacks. */
  get description() {
    return this.isShown ? this.translated : undefined
  }

  get ai() {
    return this.isShown ? this.readable : undefined
  }

  /** The translation of the long texts that shows. An older one stays until the newer one is complete, so that nothing moves meanwhile. */
  private get readable() {
    return this.written?.isComplete ? this.written : (this.writtenBefore ?? this.written)
  }

  /** Whether the long texts are still being translated. */
  get isWriting() {
    return Boolean(this.written && !this.written.isComplete && !this.written.hasFailed)
  }

  /** The name of the goods at the top of the page. */
  get title() {
    const { goods } = this
    return goods ? (this.isShown && goodsNames.inChinese(goods.pname)) || nameOf(goods) : ''
  }

  /** The options with their names as the page shows them. */
  get spuInfo(): GoodsSpuInfo | undefined {
    const own = this.goods?.spu_info
    const { spu_info } = this.description ?? {}
    return spu_info?.labels.size ? { ...spu_info, goods_list: own?.goods_list ?? [] } : own
  }

  /** Begins again for another item. It is shown untranslated, unless the user's settings say otherwise. */
  show({ pid }: GoodsModel) {
    if (pid === this.pid) return this.renewDescription()
    this.pid = pid
    this.forget()
    if (searchSettings.goodsDetailDefaultTranslate) this.toggle()
  }

  /** Shows or hides the translation. It is only asked for if that hasn't been done yet, failed, or brought no words. */
  toggle() {
    this.isShown = !this.isShown
    if (!this.isShown || !this.goods) return
    void goodsNames.translate([this.goods.pname])
    if (!this.isAsked) void this.loadDescription()
    if (!this.written || this.written.hasFailed || this.written.lacksWords) this.write()
  }

  /** Has the long texts translated once more, when the user isn't content. */
  writeAnew() {
    this.write(true)
  }

  dispose() {
    this.written?.breakOff()
    this.answer.drop()
  }

  private forget() {
    this.written?.breakOff()
    this.isShown = false
    this.translated = undefined
    this.isAsked = false
    this.answer.drop()
    this.written = undefined
    this.writtenBefore = undefined
  }

  private write(isAnew = false) {
    const { pid = '', site_id = '' } = this.goods ?? {}
    this.written?.breakOff()
    if (this.readable?.detail || this.readable?.baseInfoText) this.writtenBefore = this.readable
    this.written = new AiTranslation(isAnew ? `${pid}_r` : pid, Number(site_id) || 0)
  }

  /**
   * Has an item translated again that was read again, since its fees may have changed. Until then the fees show untranslated. All other
   * words stay, so that nothing moves.
   */
  private renewDescription() {
    this.answer.drop()
    this.isAsked = false
    if (this.translated) this.translated = { ...this.translated, introduce_group: [] }
    if (this.isShown) void this.loadDescription()
  }

  private loadDescription() {
    this.isAsked = true
    return this.answer.send(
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
