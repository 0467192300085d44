import { reaction, when } from 'mobx'
import { jsonToObject, jsonToString } from '~/api/client/read'
import { ApiError, isRefused, refusedInSilence } from '~/api/client/request'
import { type GoodsModel, goodsDetail } from '~/api/goods'
import { goodsRefusals } from '~/api/goods/refusals'
import { siteIds } from '~/api/sellers/siteIds'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { openActionLink } from '~/navigation/links'
import { LatestRequest } from '~/stores/LatestRequest'
import { sendUserActionEvent, userActionSceneName } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { hasAuctionEnded } from '../rules/auctions'
import type { GoodsDetailPageState } from './GoodsDetailPageState'

/**
 * `goodsBusy`: the site is busy, so the user can try again. `shield`: the item is withheld until the user applies for it. `shield18`: it
 * is withheld for good. `unSupport`: the service doesn't buy it.
 */
export type GoodsUnavailableReason = 'goodsBusy' | 'shield' | 'shield18' | 'unSupport'

export interface GoodsUnavailableInfo {
  reason: GoodsUnavailableReason
  pid: string
  message: string
  /** The address of the goods on its own site. */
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
/** After these refusals the page goes on showing what the service knows of the goods. The others forbid that. */
const sparing = [soldByOthers, 3117]

/** This site takes long to answer, so the page first shows what the service knows of the goods. */
const slowSite = siteIds.amazon
const maxAttempts = 3

interface Asking {
  /** Asks for a complete reply, with what only the goods' own site knows. That takes longer. */
  complete?: boolean
  /** Has the back end ask the site again, instead of answering what it has stored. */
  refresh?: boolean
  attempt?: number
  /** This request only brings a quick first reply: another one for the complete reply is running. */
  isForerunner?: boolean
}

/**
 * Loads the goods of a page. A new request makes the answers to all older ones void, so that the page always shows what was asked for last.
 */
export class GoodsLoading {
  /** The last reply for the goods, without the parts that came late. */
  private reply?: GoodsModel
  unavailable?: GoodsUnavailableInfo
  /** Whether a request is running whose answer will change the page. */
  isLoading = true
  /** The last reply wasn't complete, and no further request will be sent. */
  hasGivenUp = false
  /** The page only shows what the service knows: the goods' own site hasn't answered. */
  private isPreview = false
  private readonly answer = new LatestRequest()
  /** Brings a quick first reply, while `answer` waits for a slow site. */
  private readonly forerunner = new LatestRequest()
  /** The id of the goods for which the parts that its reply lacked were asked for. */
  private settled = ''
  private stopFollowing = () => {}
  private isOver = false

  constructor(private readonly page: GoodsDetailPageState) {
    makeState(this)
  }

  /** The goods with all that is known of it by now. */
  get goods() {
    return this.reply && this.page.parts.laidOver(this.reply)
  }

  /**
   * Loads the goods for the first time. If only signed-in users may see goods, the user is asked to sign in, and
   * the page closes if they decline.
   */
  async open() {
    if (!(await ensureLoginForBrowsingScene('goods'))) return this.page.leave()
    const { pid, site_id } = this.page.opening
    if (this.isOver) return
    this.begin(pid)
    const stops = [
      // Reads the goods again for another user, since prices, favourites and restrictions differ.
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
    if (isSlow) void this.ask(pid, { complete: true })
    await this.ask(pid, { isForerunner: isSlow })
  }

  private get isInAuction() {
    const { auction } = this.goods?.others ?? {}
    return Boolean(auction && !hasAuctionEnded(auction))
  }

  /** Loads the goods again. The old one stays on the page until the answer comes. */
  load(validation: Asking = {}) {
    this.begin(this.page.pid)
    return this.ask(this.page.pid, { complete: true, ...validation })
  }

  /** Reads the goods again after something that may have changed it, unless a request is running already. */
  catchUp() {
    if (!this.isLoading) void this.load()
  }

  /** Has the back end ask the goods' own site for today's price. */
  refresh() {
    this.page.timings.reset()
    return this.load({ refresh: true })
  }

  /** Loads the goods again after a failure. The failure stays on the page until the answer comes. */
  retry() {
    this.page.timings.reset()
    return this.load()
  }

  /** Shows another item on this page, such as another variant. Returns it, or nothing if it could not be loaded. */
  async switchTo(pid: string) {
    this.begin(pid)
    await this.ask(pid, { complete: true })
    return this.goods?.pid === pid ? this.goods : undefined
  }

  /** Waits until the goods and its options are loaded. Returns the goods, or nothing if it can't be had or the user has left the page. */
  async ready() {
    await when(() => !this.isLoading)
    await when(() => this.isOver || !this.page.parts.awaited.has('options'))
    return this.unavailable || this.isOver ? undefined : this.goods
  }

  /** Changes what the reply says of the goods, if the page still shows it. */
  change(pid: string, changes: Partial<GoodsModel>) {
    if (this.reply?.pid === pid) this.reply = { ...this.reply, ...changes }
  }

  dispose() {
    this.isOver = true
    this.isLoading = false
    this.answer.drop()
    this.forerunner.drop()
    this.stopFollowing()
  }

  private begin(pid: string) {
    this.isLoading = true
    this.hasGivenUp = false
    this.forerunner.drop()
    void this.page.parts.askWhetherNegotiable(pid)
  }

  private ask(pid: string, { complete = false, refresh, attempt = 1, isForerunner = false }: Asking) {
    if (this.isOver) return
    const measured = this.page.timings.begin(attempt)
    return (isForerunner ? this.forerunner : this.answer).send(
      () =>
        goodsDetail(
          { pid, fetch_one_more: complete ? 1 : 0, ...(refresh && { refresh: '1' }) },
          { pay_src: userActionSceneName(this.page.scene) },
        ),
      (reply) => {
        measured(reply._debug)
        // A reply without an id is about the goods that was asked for.
        const goods = { ...reply, pid: reply.pid || pid }
        this.show(goods)
        this.isPreview = !complete
        if (complete) this.forerunner.drop()
        if (isForerunner && !this.hasGivenUp) return
        const isPartial = goods.others?.fetch_one_more ?? false
        if (isPartial && attempt < maxAttempts && !isForerunner) void this.ask(pid, { complete: true, attempt: attempt + 1 })
        else this.settle(goods, isPartial)
      },
      (error) => isForerunner || this.fail(pid, error),
    )
  }

  /** Has the page load the parts that the goods' reply lacks. */
  private settle(goods: GoodsModel, isPartial: boolean) {
    this.hasGivenUp = isPartial
    this.settled = goods.pid
    this.page.settled(goods)
  }

  private show(goods: GoodsModel) {
    // A newer reply may leave out what was said of the goods.
    const { comment, ask_third } = this.reply?.pid === goods.pid ? this.reply : {}
    this.reply = { ...goods, comment: goods.comment ?? comment, ask_third: goods.ask_third ?? ask_third }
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

  private fail(pid: string, error: unknown) {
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
    // After a refusal, a late reply to an earlier request must not show the goods after all.
    if (reason) this.forerunner.drop()
    const message = code === siteIsBusy && !hasPreview ? this.busyText : messageOf(error)
    const isGone = reason || (isRefused(error) && code !== siteIsBusy && !hasPreview)
    // Keeps the goods on the page if only another variant could not be loaded, or today's price could not be found out.
    if (this.reply && (this.reply.pid !== pid || !isGone)) {
      if (this.settled !== this.reply.pid) this.settle(this.reply, true)
      return void showToastMessage(message)
    }
    // If the back end refuses without a sentence of its own, the page says what fits the reason.
    const words = reason && message === refusedInSilence ? '' : message
    this.unavailable = { reason: reason ?? 'goodsBusy', pid, message: words, originUrl: jsonToString(told?.origin_purl) }
  }

  private get busyText() {
    return Number(this.goods?.attr_id) >= 1 ? '当前商品缺货，请换一个型号' : '对方服务器正忙，请稍后再来看看'
  }
}
