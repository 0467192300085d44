import { reaction, runInAction } from 'mobx'
import type { GoodsModel } from '~/api/goods'
import {
  goodsGetPriceList,
  goodsGetRelShopList,
  goodsGetRelShopWords,
  type PriceListOffer,
  type RelShopSeller,
} from '~/api/goods/offers'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { userActionSceneName } from '~/stores/statistics'
import type { GoodsDetailPageState } from '../state/GoodsDetailPageState'

const sitesWithConditions = [siteIds.surugaya, siteIds.site20]

export class OtherOffers {
  /** Missing until loaded, or if the item has just one seller. */
  shops?: RelShopSeller[]
  conditions?: PriceListOffer[]
  /** The sellers' texts in Chinese, by the Japanese text. Loaded when the page shows translations. */
  translations = new Map<string, string>()
  private readonly stops: (() => void)[]

  constructor(private readonly page: GoodsDetailPageState) {
    makeState(this)
    this.stops = [
      reaction(() => page.goods?.pid, this.clear),
      // The first response for an item may not say yet that it has other sellers.
      reaction(() => page.goods?.async_fetch?.multi_seller && this.readPid, this.loadShops, { fireImmediately: true }),
      reaction(() => this.hasConditions && this.readPid, this.loadConditions, { fireImmediately: true }),
      reaction(() => page.translation.isShown && Boolean(this.shops?.length) && !this.translations.size, this.translate),
    ]
  }

  get shownTranslations() {
    return this.page.translation.isShown ? this.translations : undefined
  }

  get awaitsShops() {
    return !this.shops && this.page.goods?.async_fetch?.multi_seller
  }

  get awaitsConditions() {
    return !this.conditions && this.hasConditions
  }

  /** Missing while the item reloads, so that its offers reload afterwards. */
  private get readPid() {
    return !this.page.loading.isLoading && this.page.pid
  }

  private get hasConditions() {
    return sitesWithConditions.includes(this.page.goods?.site_id ?? '')
  }

  dispose() {
    for (const stop of this.stops) stop()
  }

  private clear() {
    this.shops = undefined
    this.conditions = undefined
    this.translations = new Map()
  }

  private loadShops(isDue: unknown) {
    const { goods } = this.page
    if (!isDue || !goods) return
    void this.loadPart(
      () => goodsGetRelShopList(goods, this.source),
      (found) => (this.shops = found?.seller_list ?? this.shops ?? []),
      () => (this.shops ??= []),
    )
  }

  private loadConditions(pid: string | false) {
    if (!pid) return
    void this.loadPart(
      () => goodsGetPriceList({ pid }),
      (offers) => (this.conditions = offers),
      () => (this.conditions ??= []),
    )
  }

  private translate(isDue: boolean) {
    const { goods } = this.page
    if (!isDue || !goods) return
    void this.loadPart(
      () => goodsGetRelShopWords(goods, this.source),
      (translations) => (this.translations = translations),
    )
  }

  private get source() {
    return { pay_src: userActionSceneName(this.page.scene) }
  }

  private async loadPart<T>(request: () => Promise<T>, onResponse: (response: T) => unknown, onError: () => unknown = () => {}) {
    const { pid } = this.page.goods as GoodsModel
    const isShown = () => pid === this.page.goods?.pid
    try {
      const response = await request()
      if (isShown()) runInAction(() => onResponse(response))
    } catch (error) {
      writeUserLog('[Goods] other offers are missing', error)
      if (isShown()) runInAction(onError)
    }
  }
}
