import { type GoodsModel, translateGetGoodsDetailZh } from '~/api/goods'
import type { GoodsDescription } from '~/api/goods/description'
import { nameOf } from '~/api/goods/model'
import type { GoodsSpuInfo } from '~/api/goods/spu'
import { makeState } from '~/device/makeState'
import { SaidError } from '~/device/SaidError'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { goodsNames } from '~/stores/search/goodsNames'
import { searchSettings } from '~/stores/search/searchSettings'
import { showToastMessage } from '~/ui/feedback/feedback'
import { missReload } from '~/ui/state/reloads'
import { AiTranslation } from './AiTranslation'

/** The goods in Chinese, as far as it has been translated, and whether the page shows that. */
export class GoodsTranslation {
  isShown = false
  /** The goods of what is there or on its way. */
  private pid = ''
  /** What the site says of the goods: facts, fees, options, sizes. */
  private translated?: GoodsDescription
  /** The translation has been asked for, whether or not it is there. */
  private isAsked = false
  private readonly answer = new NewestAnswer()
  /** The long texts, which arrive word by word. */
  private written?: AiTranslation
  /** What they said before somebody asked for them anew. */
  private writtenBefore?: AiTranslation

  constructor(private readonly read: () => GoodsModel | undefined) {
    makeState(this)
  }

  /** The one that the page shows, with all that came late. */
  private get goods() {
    return this.read()
  }

  /** The translated parts while they show. Sections fall back on the goods' own where there are none. */
  get description() {
    return this.isShown ? this.translated : undefined
  }

  get ai() {
    return this.isShown ? this.readable : undefined
  }

  /** Older words stay until all newer ones are there, so that nothing moves meanwhile. */
  private get readable() {
    return this.written?.isComplete ? this.written : (this.writtenBefore ?? this.written)
  }

  /** More words are on their way. */
  get isWriting() {
    return Boolean(this.written && !this.written.isComplete && !this.written.hasFailed)
  }

  /** The name that the page is headed with. */
  get title() {
    const { goods } = this
    return goods ? (this.isShown && goodsNames.inChinese(goods.pname)) || nameOf(goods) : ''
  }

  /** The names of the options as they show. */
  get spuInfo(): GoodsSpuInfo | undefined {
    const own = this.goods?.spu_info
    const { spu_info } = this.description ?? {}
    return spu_info?.labels.size ? { ...spu_info, goods_list: own?.goods_list ?? [] } : own
  }

  /** Another goods begins untranslated, unless the user wants it otherwise. */
  show({ pid }: GoodsModel) {
    if (pid === this.pid) return this.renewDescription()
    this.pid = pid
    this.forget()
    if (searchSettings.goodsDetailDefaultTranslate) this.toggle()
  }

  /** What is there or on its way is not asked for again. What failed or came back without words is. */
  toggle() {
    this.isShown = !this.isShown
    if (!this.isShown || !this.goods) return
    void goodsNames.translate([this.goods.pname])
    if (!this.isAsked) void this.loadDescription()
    if (!this.written || this.written.hasFailed || this.written.lacksWords) this.write()
  }

  /** Has the long texts translated once more, by somebody who may know better. */
  writeAnew() {
    this.write(true)
  }

  dispose() {
    this.written?.breakOff()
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
   * Fees may have changed since the goods was last read, so the page tells them as the goods does until they are translated anew. The other
   * words stay until then, so that nothing moves.
   */
  private renewDescription() {
    this.answer.drop()
    this.isAsked = false
    if (this.translated) this.translated = { ...this.translated, introduce_group: [] }
    if (this.isShown) void this.loadDescription()
  }

  private loadDescription() {
    this.isAsked = true
    return this.answer.ask(
      () => translateGetGoodsDetailZh({ pid: this.pid }),
      (translated) => (this.translated = translated),
      (error) => {
        this.isAsked = false
        if (this.translated) return missReload(error)
        if (!(error instanceof SaidError)) throw error
        showToastMessage(error.message)
      },
    )
  }
}
