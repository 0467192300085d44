import { runInAction } from 'mobx'
import { parseUrl } from '~/api/client/parseUrl'
import type { GoodsModel } from '~/api/goods'
import { siteIds } from '~/api/sellers/siteIds'
import { stopwatch } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { imageRisk } from '~/stores/search/imageRisk'
import type { GoodsTimings } from '../GoodsTimings'
import { RiskyPictures } from './RiskyPictures'

const sitesWithCheckedPictures = [siteIds.own, siteIds.mapleHouse]

const asksForCheck = (mark: number) => mark === 1 || mark === 2

/** The part that all URLs of one picture share. Hosts differ; on Amazon, so does all after the first dot, such as the size. */
export function imageCheckUrlKey(url: string, siteId: string) {
  const { pathname = '', search = '' } = parseUrl(url, 'https://picture') ?? {}
  const key = pathname + search
  return siteId === siteIds.amazon ? (key.split('.')[0] ?? '') : key
}

export const enlargeAmazonImageUrl = (url: string) =>
  url
    .replace(/_SX\d+?_/g, '_AC_UL1242_')
    // This is a separate step, since two marks often share the underscore between them: `_SX342_SY445_`.
    .replace(/_SY\d+?_/g, '_AC_UL1242_')
    .replace(/_AC_UL\d+?_/g, '_AC_UL1242_')
    .replace(/_AC_UF\d+?,\d+?_/g, '_AC_UF1242,1242_')

export class GoodsPictures {
  private pid = ''
  private risky: readonly string[] = []
  private readonly censor = new RiskyPictures()
  index = 0
  /** `unneeded`: no response for the item has asked for a check. The second may do so, even if the first hasn't. */
  private check: 'unneeded' | 'pending' | 'done' = 'pending'
  /** Counts the checks, since only the result of the newest one is used. */
  private checkCount = 0

  constructor(
    private readonly getGoods: () => GoodsModel | undefined,
    private readonly timings: GoodsTimings,
  ) {
    makeState(this)
  }

  private get goods() {
    return this.getGoods()
  }

  /** Whether all visible pictures will stay. */
  get isChecked() {
    return this.check !== 'pending'
  }

  /**
   * The indexes of the pictures that have a URL and aren't risky. If lists hide the item's picture, there are none until the
   * check has ended.
   */
  private get indexes() {
    const { pid, pimg, all_image_list = [], site_id = '' } = this.goods ?? {}
    if (!this.risky.length && imageRisk.isRisky({ pid, pimg })) return []
    const keys = new Set(this.risky.map((url) => imageCheckUrlKey(url, site_id)))
    return all_image_list.flatMap((url, index) => (url && !keys.has(imageCheckUrlKey(url, site_id)) ? [index] : []))
  }

  /** Empty if all pictures were judged risky. */
  get urls() {
    return this.indexes.map((index) => this.goods?.all_image_list[index] ?? '')
  }

  /** The picture that represents the item outside its page. Missing until all have been checked. */
  get cover() {
    return this.isChecked ? this.urls[0] : undefined
  }

  get enlarged() {
    return this.indexes.map(
      (index) => this.goods?.big_image_list[index] || enlargeAmazonImageUrl(this.goods?.all_image_list[index] ?? ''),
    )
  }

  setIndex(index: number) {
    this.index = index
  }

  applyGoods(goods: GoodsModel) {
    if (goods.pid !== this.pid) {
      this.pid = goods.pid
      this.index = 0
      this.risky = []
      this.check = 'unneeded'
    }
    const { s = 0, a = 0 } = goods.risk_config?.image_check ?? {}
    if (this.check !== 'unneeded' || ![s, a].some(asksForCheck) || sitesWithCheckedPictures.includes(goods.site_id)) return
    this.check = 'pending'
    void this.checkPictures(goods)
  }

  dispose() {
    this.censor.close()
  }

  private async checkPictures({ pid, pimg, site_id }: GoodsModel) {
    const checkNumber = ++this.checkCount
    const elapsed = stopwatch()
    console.debug(`[Image Checks] request ${pid}`)
    const risky = await this.censor.fetchRisky(pid, site_id === siteIds.yahooAuctions ? 2 : 1)
    const seconds = (elapsed() / 1000).toFixed(2)
    console.debug(
      `[Image Checks] result = ${risky}\n[GoodsDetail] check image done: ${pid} cancel ${this.checkCount !== checkNumber}`,
    )
    if (this.pid !== pid || this.checkCount !== checkNumber) return
    runInAction(() => {
      this.risky = risky
      this.check = 'done'
      if (risky.length && !this.indexes.includes(0)) imageRisk.hide({ pid, pimg })
      this.index = Math.min(this.index, Math.max(0, this.indexes.length - 1))
      // Pictures are checked over a socket, so the time for the API is 0.
      this.timings.pictures.push(['api 0:0.00', `socket :${seconds}`, `total :${seconds}`])
    })
  }
}
