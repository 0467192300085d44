import { reaction, runInAction, when } from 'mobx'
import { toOrderAddressSummary } from '~/api/account/address'
import type { RecommendGoodsItem } from '~/api/content/pages'
import { noSuchOrder, orderGetDetailV2, spinsCheck } from '~/api/orders/operations'
import type { Order } from '~/api/orders/order'
import { ApiError } from '~/api/road/request'
import { pageStands } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { openTaxCertificationPage, showTaxEstimateTip } from '~/features/customs/openers'
import { othersBought } from '~/features/recommended/othersBought'
import type { Layer } from '~/navigation/layers'
import { openActionLink, readAppLink } from '~/navigation/links'
import { newestPages } from '~/navigation/newestPages'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { showUnasked } from '~/ui/feedback/queue'
import type { Paged } from '~/ui/list/paging/Paged'
import { Loaded } from '~/ui/state/Loaded'
import { priorityQuota } from '../hurry/priorityQuota'
import { isPaidHome } from '../kinds'
import { changeAddress, type OrderAction, orderActions } from '../OrderActions'
import { type OrderDetailArgs, type OrderListTab, openOrderListPage } from '../openers'
import { knownOrder } from './knownOrder'
import { orderAdverts } from './orderAdverts'
import { showOrderPop } from './pop/showOrderPop'

/** After these there is nothing left to be done on the page. Whoever has merged the order, or paid its way home, goes on with a new one. */
const lastActions: OrderAction[] = ['remove', 'merge', 'undoMerge', 'choose']

/** The page of each order that is open. */
const closeOlderPage = newestPages()

/** One order, from its payment until it is home. */
export class OrderDetail {
  /** `null` if there is no such order. */
  readonly loaded: Loaded<Order | null>
  /** The order was paid a moment ago. */
  isJustPaid
  /** What those bought who looked at its first goods. */
  others?: Paged<RecommendGoodsItem>
  /** What is said on every order is there, or won't come. What stands beneath waits for that, or it would be pushed away. */
  knowsAdverts = orderAdverts.value !== undefined
  private readonly known?: Order

  constructor(
    private readonly args: OrderDetailArgs,
    private readonly layer: Pick<Layer, 'phase' | 'close' | 'onGone'>,
  ) {
    const { order_sn, known, isJustPaid = false } = args
    this.isJustPaid = isJustPaid
    this.known = known && knownOrder(known)
    this.loaded = new Loaded(() => orderGetDetailV2({ order_sn }).catch(noneIfGone))
    makeState(this)
    void this.readAdverts()
    void pageStands().then(() => sendUserActionEvent({ ns: 'order', mt: 'pv', tai: order_sn }))
    reaction(() => this.loaded.value, this.askForTurns)
    void when(() => Boolean(this.loaded.value)).then(this.follow)
    // Closes an older page of the same order: paying for the way home from there leads to a new one.
    closeOlderPage(order_sn, layer)
  }

  get order() {
    return this.loaded.value === undefined ? this.known : this.loaded.value
  }

  async press(action: OrderAction) {
    const { order } = this
    if (!order) return
    const isDone = await orderActions[action](order, 'orderDetail')
    if (isDone && lastActions.includes(action)) return this.leaveFor(action === 'undoMerge' ? 'inHouse' : undefined)
    if (isDone && action === 'pay') this.celebrate()
  }

  /** Reads the order anew, and with it what others bought. What is read again by itself leaves the shopper's place among that alone. */
  async refresh() {
    await Promise.all([this.loaded.refresh(), this.others?.refresh()])
  }

  /** The new address shows at once, however long the order takes to be read again. */
  async changeAddress() {
    const { order, loaded } = this
    const address = order && (await changeAddress(order))
    if (!address || !loaded.value) return
    loaded.take({ ...loaded.value, address: toOrderAddressSummary(address) })
    await loaded.refresh()
  }

  private celebrate() {
    this.isJustPaid = true
  }

  /** Closes the page, and shows a tab of the order list if one is named. */
  leaveFor(tab?: OrderListTab) {
    this.layer.close(tab)
    // Opens the list at that tab, unless the page was opened from a list: that one turns by itself.
    if (tab && !this.args.known) void openOrderListPage({ tab })
  }

  /** How many more orders can be bought first decides whether that is offered. */
  private async askForTurns() {
    await pageStands()
    priorityQuota.refresh().catch(() => {})
  }

  /** What comes once the order is there. Later on this visit it may bring its picture, and each new state of it another game. */
  private async follow() {
    const order = this.loaded.value as Order
    this.others = othersBought(order.order_goods_list[0]?.goods?.pid ?? '', 'order_detail')
    await pageStands()
    const { layer } = this
    const isLeft = () => layer.phase === 'leaving'
    if (isLeft()) return
    // A link from outside may only claim that its way home is paid.
    const hasTax = this.args.payExpressFee && isPaidHome(order)
    const showTax = () => showTaxEstimateTip({ order })
    if (hasTax && (await showUnasked(showTax, { over: layer, load: showTaxEstimateTip.load }))) await openTaxCertificationPage()
    if (!isLeft()) await showOrderPop(order, layer)
    if (isLeft()) return
    reaction(
      () => this.loaded.value,
      (order) => order && showOrderPop(order, layer),
    )
    reaction(
      () => this.loaded.value?.order_status,
      (status) => status !== undefined && this.lookForGame(),
    )
    await this.lookForGame()
  }

  private async readAdverts() {
    if (this.knowsAdverts) await pageStands()
    const read = orderAdverts.refresh().catch((error) => void writeUserLog('an order has no cards', error))
    await Promise.race([read, when(() => Boolean(this.loaded.value)).then(longestWait)])
    runInAction(() => (this.knowsAdverts = true))
  }

  /** An order may bring a turn in a game, such as once it is paid. Nothing but a page of the app opens without being asked for. */
  private async lookForGame() {
    const asked = { order_sn: this.args.order_sn, uid: userStore.currentUserId }
    const game = await spinsCheck(asked).catch((error) => void writeUserLog('no game for an order', error))
    const link = game && readAppLink(game.action)
    if (!link || link.path === '/http') return
    const open = () => openActionLink(game.action, { scene: { kind: 'orderDetail' }, fromOutside: true })
    await showUnasked(open, { over: this.layer })
  }
}

function noneIfGone(error: unknown) {
  if (error instanceof ApiError && error.code === noSuchOrder) return null
  throw error
}

/** Nobody waits for an advert much longer than for the order itself. */
const longestWait = () => new Promise((resolve) => setTimeout(resolve, 1000))
