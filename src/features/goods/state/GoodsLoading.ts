import { reaction, when } from 'mobx'
import { type GoodsModel, goodsDetail } from '~/api/goods'
import { goodsRefusals } from '~/api/goods/refusals'
import { jsonToObject, jsonToString } from '~/api/road/read'
import { ApiError, isRefused, refusedInSilence } from '~/api/road/request'
import { siteIds } from '~/api/sellers/siteIds'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { openActionLink } from '~/navigation/links'
import { sendUserActionEvent, userActionSceneName } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { hasAuctionEnded } from '../rules/auctions'
import type { GoodsDetailPageState } from './GoodsDetailPageState'

/**
 * `goodsBusy`: try again. `shield`: withheld, until somebody applies for it. `shield18`: withheld for good. `unSupport`: the service
 * doesn't buy such goods.
 */
export type GoodsUnavailableReason = 'goodsBusy' | 'shield' | 'shield18' | 'unSupport'

export interface GoodsUnavailableInfo {
  reason: GoodsUnavailableReason
  pid: string
  message: string
  /** The goods' page on its own site. */
  originUrl: string
}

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
/** Refusals that leave on the page what the service knew of the goods: unlike the others, they don't forbid to show it. */
const sparing = [soldByOthers, 3117]

/** A site that is slow to ask. What the service knows already shows meanwhile. */
const slowSite = siteIds.amazon
const mostAttempts = 3

interface Asking {
  /** Asks the goods' own site for everything; the service's own knowledge comes quicker. */
  complete?: boolean
  /** Has the site asked again, whatever the service remembers. */
  refresh?: boolean
  attempt?: number
  /** A complete answer is on its way, too. */
  isForerunner?: boolean
}

/**
 * Brings the goods onto the page. Every new request makes the answers to older ones void, so that nothing shows that nobody asked for
 * last.
 */
export class GoodsLoading {
  goods?: GoodsModel
  unavailable?: GoodsUnavailableInfo
  /** Something was asked for and hasn't been answered. */
  isLoading = true
  /** The last request brought less than there is to know, and nobody asks any more. */
  hasGivenUp = false
  /** What shows is what the service knows; the goods' own site hasn't told its part. */
  private isPreview = false
  private newest = 0
  /** The request that has a complete answer. */
  private completed = 0
  /** The goods whose further parts were asked for. */
  private settled = ''
  private stopFollowing = () => {}
  private isOver = false

  constructor(private readonly page: GoodsDetailPageState) {
    makeState(this)
  }

  /** The first load. Who has to sign in before looking at goods is asked once, and leaves the page by declining. */
  async open() {
    if (!(await ensureLoginForBrowsingScene('goods'))) return this.page.leave()
    const { pid, site_id } = this.page.opening
    if (this.isOver) return
    const request = this.begin(pid)
    const stops = [
      // Prices, favourites and restrictions are the user's own.
      reaction(
        () => userStore.currentUserId,
        () => void this.load(),
      ),
      // Reads an auction again when the user comes back, since others have bid meanwhile.
      foreground.onReturn(() => this.isInAuction && void this.load()),
      reaction(
        () => this.isInAuction,
        (isOpen) => !isOpen && void this.load(),
      ),
    ]
    this.stopFollowing = () => stops.forEach((stop) => void stop())
    const isSlow = site_id === slowSite
    if (isSlow) void this.ask(request, pid, { complete: true })
    await this.ask(request, pid, { isForerunner: isSlow })
  }

  private get isInAuction() {
    const { auction } = this.goods?.others ?? {}
    return Boolean(auction && !hasAuctionEnded(auction))
  }

  /** Loads the goods again, in its place: what shows stays until the answer comes. */
  load(asking: Asking = {}) {
    return this.ask(this.begin(this.page.pid), this.page.pid, { complete: true, ...asking })
  }

  /** Reads the goods again after something that may have changed it, unless an answer is on its way already. */
  catchUp() {
    if (!this.isLoading) void this.load()
  }

  /** Asks the goods' own site for today's price. */
  refresh() {
    this.page.timings.reset()
    return this.load({ refresh: true })
  }

  /** After a failure, which stays until there is more to say. */
  retry() {
    this.page.timings.reset()
    return this.load()
  }

  /** Puts another goods into the place of this one, such as another colour of it. Answers it, or nothing if it isn't to be had. */
  async switchTo(pid: string) {
    await this.ask(this.begin(pid), pid, { complete: true })
    return this.goods?.pid === pid ? this.goods : undefined
  }

  /**
   * Waits for the goods that is on its way, and for the colours and sizes to choose from. Answers the goods that shows then, if any.
   * Nobody who has left the page meanwhile wants it.
   */
  async ready() {
    await when(() => !this.isLoading)
    await when(() => this.isOver || !this.page.parts.awaited.has('options'))
    return this.unavailable || this.isOver ? undefined : this.goods
  }

  /** Something has become known of the goods that shows, or was changed by the user. */
  change(pid: string, changes: Partial<GoodsModel>) {
    if (this.goods?.pid === pid) this.goods = { ...this.goods, ...changes }
  }

  dispose() {
    this.isOver = true
    this.isLoading = false
    this.stopFollowing()
  }

  private begin(pid: string) {
    this.isLoading = true
    this.hasGivenUp = false
    void this.page.parts.askWhetherNegotiable(pid)
    return ++this.newest
  }

  private async ask(request: number, pid: string, asking: Asking): Promise<void> {
    const { complete = false, refresh, attempt = 1, isForerunner } = asking
    const measured = this.page.timings.begin(attempt)
    try {
      const reply = await goodsDetail(
        { pid, fetch_one_more: complete ? 1 : 0, ...(refresh && { refresh: '1' }) },
        { pay_src: userActionSceneName(this.page.scene) },
      )
      if (!this.counts(request) || (this.completed === request && !complete)) return
      measured(reply._debug)
      // A reply that names no goods is about the one that was asked for.
      const goods = { ...reply, pid: reply.pid || pid }
      this.show(goods)
      this.isPreview = !complete
      if (complete) this.completed = request
      if (isForerunner && !this.hasGivenUp) return
      const isPartial = goods.others?.fetch_one_more ?? false
      if (isPartial && attempt < mostAttempts && !isForerunner)
        return void this.ask(request, pid, { complete: true, attempt: attempt + 1 })
      this.settle(goods, isPartial)
    } catch (error) {
      if (this.counts(request) && !isForerunner) this.fail(request, pid, error)
    }
  }

  /** Has the rest brought that no request for a goods tells. */
  private settle(goods: GoodsModel, isPartial: boolean) {
    this.hasGivenUp = isPartial
    this.settled = goods.pid
    this.page.settled(goods)
  }

  private counts(request: number) {
    return !this.isOver && request === this.newest
  }

  private show(reply: GoodsModel) {
    const goods = this.page.parts.withLateParts(reply)
    this.goods = goods
    this.unavailable = undefined
    this.isLoading = false
    this.page.shown(goods)
    void sendUserActionEvent({
      ns: 'goods',
      mt: 'res_pv',
      ent: 'ai',
      tai: goods.site_id,
      pos: goods.pid,
      act: goods.detail_risk_notice.map(({ type }) => type).join(),
    })
  }

  private fail(request: number, pid: string, error: unknown) {
    this.isLoading = false
    this.hasGivenUp = true
    const { code = 0, data } = error instanceof ApiError ? error : {}
    const told = jsonToObject(data)
    const action = jsonToString(told?.action)
    const { canSwitchGoods = true, scene } = this.page.opening
    const hasPreview = this.isPreview && this.goods?.pid === pid
    const isSpared = hasPreview && sparing.includes(code)
    if (code === soldByOthers && canSwitchGoods && action && !isSpared) {
      this.page.leave()
      return void openActionLink(action, { scene, extra: { can_another: 0 } })
    }
    const reason = isSpared ? undefined : refusals[code]
    // After a refusal, a late answer to an earlier request must not show the goods after all.
    if (reason) this.completed = request
    const message = code === siteIsBusy && !hasPreview ? this.busyText : messageOf(error)
    const isGone = reason || (isRefused(error) && code !== siteIsBusy && !hasPreview)
    // Keeps the goods on the screen when only another colour of it can't be had, or nobody could say today's price.
    if (this.goods && (this.goods.pid !== pid || !isGone)) {
      if (this.settled !== this.goods.pid) this.settle(this.goods, true)
      return void showToastMessage(message)
    }
    // A refusal without words is told in those of its reason.
    const words = reason && message === refusedInSilence ? '' : message
    this.unavailable = { reason: reason ?? 'goodsBusy', pid, message: words, originUrl: jsonToString(told?.origin_purl) }
  }

  private get busyText() {
    return Number(this.goods?.attr_id) >= 1 ? '当前商品缺货，请换一个型号' : '对方服务器正忙，请稍后再来看看'
  }
}
