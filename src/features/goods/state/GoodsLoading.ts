import { reaction, when } from 'mobx'
import { jsonToObject, jsonToString } from '~/api/client/read'
import { ApiError, isRefused, messageForSilentRefusal } from '~/api/client/request'
import { type GoodsModel, goodsDetail } from '~/api/goods'
import { goodsRefusals } from '~/api/goods/refusals'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { siteIds } from '~/api/sellers/siteIds'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { openActionLink } from '~/navigation/links'
import { connection } from '~/stores/config/connection'
import { LatestRequest } from '~/stores/LatestRequest'
import { sendUserActionEvent, type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { hasAuctionEnded } from '../rules/auctions'
import { DeferredGoodsParts } from './DeferredGoodsParts'
import { GoodsTimings } from './GoodsTimings'

export interface GoodsDetailArgs {
  pid: string
  site_id?: string
  scene?: UserActionScene
  /** Whether the page may show another seller's offer if this item is gone. Allowed by default. */
  canSwitchGoods?: boolean
  /** Whether the item was opened as the cheapest of several offers. The page then shows the product's facts instead of fees. */
  isLowestPrice?: boolean
  /** The data of the list or card from which the item was opened. */
  preview?: Partial<GoodsListItem>
}

/**
 * Reasons why the page can't show an item:
 * - `goodsBusy`: the site is busy, so the user can try again
 * - `shield`: withheld until the user applies for it
 * - `shield18`: withheld for good
 * - `unSupport`: not bought by the service
 */
export type GoodsUnavailableReason = 'goodsBusy' | 'shield' | 'shield18' | 'unSupport'

export interface GoodsUnavailableInfo {
  reason: GoodsUnavailableReason
  pid: string
  message: string
  originUrl: string
}

/** Several codes have the same meaning. */
const refusals: Partial<Record<number, GoodsUnavailableReason>> = {
  [goodsRefusals.withheld]: 'shield',
  3011: 'shield',
  6010: 'shield',
  6022: 'shield',
  [goodsRefusals.withheldForGood]: 'shield18',
  [goodsRefusals.notBought]: 'unSupport',
  3117: 'unSupport',
}
const { siteIsBusy, soldByOthers } = goodsRefusals
const refusalsKeepingPreview = [soldByOthers, 3117]

/** This site takes long to respond, so the page first shows the stored data of the item. */
const slowSite = siteIds.amazon
const maxAttempts = 3

interface LoadOptions {
  /** Requests a complete response, with data from the item's own site. That takes longer. */
  complete?: boolean
  /** Makes the back end ask the site again, instead of returning its stored data. */
  refresh?: boolean
}

interface PageEvents {
  leave: () => void
  /** Called when the page shows another item, or a newer response for the same one. */
  onShow: (goods: GoodsModel) => void
  /** Called when the response for the item is complete. */
  onSettle: (goods: GoodsModel) => void
}

/** Ignores responses to earlier requests, so that the page always shows the last requested item. */
export class GoodsLoading {
  readonly parts = new DeferredGoodsParts(() => this.goods)
  readonly timings = new GoodsTimings()
  /** The last response for the item, without the parts that loaded late. */
  private response?: GoodsModel
  unavailable?: GoodsUnavailableInfo
  /** `incomplete`: the last response was incomplete or failed, and no further request will be sent. */
  private status: 'loading' | 'shown' | 'incomplete' | 'over' = 'loading'
  /** Whether the page only shows stored data, since the item's own site hasn't responded. */
  private isPreview = false
  private readonly request = new LatestRequest()
  /** Brings a quick first response, while `request` waits for a slow site. */
  private readonly previewRequest = new LatestRequest()
  /** The id of the last item whose missing parts were requested. */
  private finishedPid = ''
  private stopWatching = () => {}

  constructor(
    private readonly args: GoodsDetailArgs,
    private readonly page: PageEvents,
  ) {
    makeState(this)
  }

  get goods() {
    return this.response && this.parts.mergeInto(this.response)
  }

  get pid() {
    return this.goods?.pid ?? this.args.pid
  }

  /** Whether a request is running whose response will change the page. */
  get isLoading() {
    return this.status === 'loading'
  }

  get hasGivenUp() {
    return this.status === 'incomplete'
  }

  private get isOver() {
    return this.status === 'over'
  }

  async start() {
    if (!(await ensureLoginForBrowsingScene('goods'))) return this.page.leave()
    if (this.isOver) return
    this.stopWatching = this.watchChanges()
    const { pid, site_id } = this.args
    if (site_id !== slowSite) return this.loadItem(pid)
    void this.loadItem(pid, { complete: true })
    await this.sendPreviewRequest(pid)
  }

  /** The old data stays on the page until the response arrives. */
  load(options: LoadOptions = {}) {
    return this.loadItem(this.pid, { complete: true, ...options })
  }

  catchUp() {
    if (!this.isLoading) void this.load()
  }

  /** Makes the back end ask the item's own site for the current price. */
  refresh() {
    this.timings.reset()
    return this.load({ refresh: true })
  }

  /** The failure stays on the page until the response arrives. */
  retry() {
    this.timings.reset()
    return this.load()
  }

  /** Shows another item on this page, such as another variant. Returns it, or nothing if it couldn't be loaded. */
  async switchTo(pid: string) {
    await this.loadItem(pid, { complete: true })
    return this.goods?.pid === pid ? this.goods : undefined
  }

  /** Returns nothing if the item is unavailable or the user has left the page. */
  async waitForGoods() {
    await when(() => !this.isLoading)
    await when(() => this.isOver || !this.parts.loadingParts.has('options'))
    return this.unavailable || this.isOver ? undefined : this.goods
  }

  updateResponse(pid: string, changes: Partial<GoodsModel>) {
    if (this.response?.pid === pid) this.response = { ...this.response, ...changes }
  }

  dispose() {
    this.status = 'over'
    this.request.cancel()
    this.previewRequest.cancel()
    this.stopWatching()
  }

  private watchChanges() {
    const isInAuction = () => {
      const { auction } = this.goods?.others ?? {}
      return Boolean(auction && !hasAuctionEnded(auction))
    }
    const updateBids = () => {
      if (isInAuction()) void this.load()
    }
    const stops = [
      // Prices, favourites and restrictions differ for another user.
      reaction(
        () => userStore.currentUserId,
        () => void this.load(),
      ),
      // Others have bid while the user was away or offline.
      foreground.onReturn(updateBids),
      reaction(() => connection.reconnects, updateBids),
      reaction(isInAuction, (isOpen) => !isOpen && void this.load()),
    ]
    return () => stops.forEach((stop) => void stop())
  }

  private async loadItem(pid: string, options: LoadOptions = {}) {
    if (this.isOver) return
    this.status = 'loading'
    this.previewRequest.cancel()
    void this.parts.checkNegotiable(pid)
    await this.sendRequest(pid, options)
  }

  /** Repeats the request if the response is incomplete. */
  private sendRequest(pid: string, options: LoadOptions, attempt = 1): Promise<void> {
    return this.request.send(
      () => this.fetchGoods(pid, options, attempt),
      (goods) => {
        this.previewRequest.cancel()
        this.show(goods)
        this.isPreview = !options.complete
        const isPartial = goods.others?.fetch_one_more ?? false
        if (isPartial && attempt < maxAttempts) void this.sendRequest(pid, { complete: true }, attempt + 1)
        else this.finishLoading(goods, isPartial)
      },
      (error) => this.fail(pid, error),
    )
  }

  /** Shows stored data, unless the complete response comes first. If that has failed, the stored data is all there is. */
  private sendPreviewRequest(pid: string) {
    return this.previewRequest.send(
      () => this.fetchGoods(pid),
      (goods) => {
        const { hasGivenUp } = this
        this.show(goods)
        this.isPreview = true
        if (hasGivenUp) this.finishLoading(goods, goods.others?.fetch_one_more ?? false)
      },
      () => {},
    )
  }

  private async fetchGoods(pid: string, { complete, refresh }: LoadOptions = {}, attempt = 1): Promise<GoodsModel> {
    const logResponse = this.timings.startAttempt(attempt)
    const response = await goodsDetail(
      { pid, fetch_one_more: complete ? 1 : 0, ...(refresh && { refresh: '1' }) },
      { pay_src: userActionSceneName(this.args.scene ?? {}) },
    )
    logResponse(response._debug)
    // A response without an id is about the requested item.
    return { ...response, pid: response.pid || pid }
  }

  private finishLoading(goods: GoodsModel, isPartial: boolean) {
    this.status = isPartial ? 'incomplete' : 'shown'
    this.finishedPid = goods.pid
    this.parts.load(goods)
    this.page.onSettle(goods)
  }

  private show(goods: GoodsModel) {
    console.debug(`Change goods detail page pid from '${this.response?.pid}' to '${goods.pid}'`)
    // A newer response may leave out reviews and questions.
    const { comment, ask_third } = this.response?.pid === goods.pid ? this.response : {}
    this.response = { ...goods, comment: goods.comment ?? comment, ask_third: goods.ask_third ?? ask_third }
    this.unavailable = undefined
    this.status = 'shown'
    this.page.onShow(goods)
    void sendUserActionEvent({
      ns: 'goods',
      mt: 'res_pv',
      ent: 'ai',
      tai: goods.site_id,
      pos: goods.pid,
      act: goods.detail_risk_notice.map(({ type }) => type).join(),
    })
  }

  private fail(pid: string, error: unknown) {
    this.status = 'incomplete'
    const { code = 0, data } = error instanceof ApiError ? error : {}
    const hasPreview = this.isPreview && this.response?.pid === pid
    if (hasPreview && refusalsKeepingPreview.includes(code)) return this.keepItem(messageOf(error))

    const details = jsonToObject(data)
    const otherOffer = jsonToString(details?.action)
    const { canSwitchGoods = true, scene } = this.args
    if (code === soldByOthers && canSwitchGoods && otherOffer) {
      this.page.leave()
      return void openActionLink(otherOffer, { scene, extra: { can_another: 0 } })
    }

    const reason = refusals[code]
    // After a refusal, a late response to an earlier request must not show the item after all.
    if (reason) this.previewRequest.cancel()
    const isBusy = code === siteIsBusy
    const message = isBusy && !hasPreview ? this.busyText : messageOf(error)
    const isGone = reason || (isRefused(error) && !isBusy && !hasPreview)
    const isOtherItem = this.response?.pid !== pid
    if (this.response && (isOtherItem || !isGone)) return this.keepItem(message)

    // If the back end refuses without a message of its own, the page shows the text for the reason.
    const text = reason && message === messageForSilentRefusal ? '' : message
    this.unavailable = { reason: reason ?? 'goodsBusy', pid, message: text, originUrl: jsonToString(details?.origin_purl) }
  }

  /** Leaves the item on the page if only another variant or the current price couldn't be loaded. */
  private keepItem(message: string) {
    if (this.response && this.finishedPid !== this.response.pid) this.finishLoading(this.response, true)
    showToastMessage(message)
  }

  private get busyText() {
    return Number(this.goods?.attr_id) >= 1 ? '当前商品缺货，请换一个型号' : '对方服务器正忙，请稍后再来看看'
  }
}
