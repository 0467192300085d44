import { reaction, runInAction, when } from 'mobx'
import { toOrderAddressSummary } from '~/api/account/address'
import { ApiError } from '~/api/client/request'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { noSuchOrder, orderGetDetailV2, spinsCheck } from '~/api/orders/operations'
import type { Order } from '~/api/orders/order'
import { delay } from '~/device/clock'
import { pageSettled } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { changeOrderAddress } from '~/features/address/changeOrderAddress'
import { openTaxCertificationPage, showTaxEstimateTip } from '~/features/customs/openers'
import { othersBought } from '~/features/recommended/othersBought'
import type { Layer } from '~/navigation/layers'
import { openActionLink, readAppLink } from '~/navigation/links'
import { oneAtATime } from '~/navigation/oneAtATime'
import { uniquePages } from '~/navigation/uniquePages'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { queuePopup } from '~/ui/feedback/popupQueue'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { Query } from '~/ui/state/Query'
import { type OrderDetailArgs, type OrderListTab, openOrderListPage } from '../openers'
import { type OrderAction, orderActions } from '../orderActions'
import { priorityQuota } from '../priority/priorityQuota'
import { isShippingPaid } from '../statusInfo'
import { orderAdverts } from './orderAdverts'
import { orderFromListItem } from './orderFromListItem'
import { showOrderPopup } from './popup/showOrderPopup'

/**
 * The page closes after these actions. The order is gone then, or continues as a new one after a merge or a payment for shipping.
 */
const lastActions: OrderAction[] = ['remove', 'merge', 'undoMerge', 'choose']

const closeOlderPage = uniquePages()

export class OrderDetail {
  /** `null` if there is no order with this number. */
  readonly query: Query<Order | null>
  isJustPaid
  /** Items bought by other users who viewed the order's first item. */
  others?: PagedQuery<RecommendGoodsItem>
  /**
   * Whether the adverts have loaded, failed or taken too long. The content below waits for this, so that they don't push it down.
   */
  knowsAdverts = orderAdverts.value !== undefined
  private readonly preview?: Order

  constructor(
    private readonly args: OrderDetailArgs,
    private readonly layer: Pick<Layer, 'phase' | 'close' | 'onClosed'>,
  ) {
    const { order_sn, preview, isJustPaid = false } = args
    this.isJustPaid = isJustPaid
    this.preview = preview && orderFromListItem(preview)
    this.query = new Query(() => orderGetDetailV2({ order_sn }).catch(nullIfGone), 'order')
    makeState(this)
    void this.loadAdverts()
    void pageSettled().then(() => sendUserActionEvent({ ns: 'order', mt: 'pv', tai: order_sn }))
    reaction(() => this.query.value, this.loadPriorityQuota)
    void when(() => Boolean(this.query.value)).then(this.handleNewState)
    // Paying for shipping opens a new page of the order, so the older one closes.
    closeOlderPage(order_sn, layer)
  }

  get order() {
    return this.query.value === undefined ? this.preview : this.query.value
  }

  readonly press = oneAtATime(async (action: OrderAction) => {
    const { order } = this
    if (!order) return
    const isDone = await orderActions[action](order, 'orderDetail')
    if (isDone && lastActions.includes(action)) return this.leaveFor(action === 'undoMerge' ? 'inHouse' : undefined)
    if (isDone && action === 'pay') this.markJustPaid()
  })

  /** Automatic reloads leave the recommended goods alone, so that the user keeps their place. */
  async refresh() {
    await Promise.all([this.query.refresh(), this.others?.refresh()])
  }

  /** The new address shows at once, even if reloading the order takes long. */
  async changeAddress() {
    const { order, query } = this
    const address = order && (await changeOrderAddress(order.order_sn))
    if (!address || !query.value) return
    query.set({ ...query.value, address: toOrderAddressSummary(address) })
    await query.refresh()
  }

  private markJustPaid() {
    this.isJustPaid = true
  }

  leaveFor(tab?: OrderListTab) {
    this.layer.close(tab)
    // If the page was opened from the order list, that changes its tab by itself. Otherwise it is opened now.
    if (tab && !this.args.preview) void openOrderListPage({ tab })
  }

  private async loadPriorityQuota() {
    await pageSettled()
    priorityQuota.refresh().catch(() => {})
  }

  /** Each new state of the order may bring another pop-up or game. */
  private async handleNewState() {
    const order = this.query.value as Order
    this.others = othersBought(order.order_goods_list[0]?.goods?.pid ?? '', 'order_detail')
    await pageSettled()
    const { layer } = this
    const isLeft = () => layer.phase === 'leaving'
    if (isLeft()) return
    // A link from outside may claim that shipping is paid, so the order itself must confirm it.
    const hasTax = this.args.payExpressFee && isShippingPaid(order)
    const showTax = () => showTaxEstimateTip({ order })
    if (hasTax && (await queuePopup(showTax, { page: layer, load: showTaxEstimateTip.load }))) await openTaxCertificationPage()
    if (!isLeft()) await showOrderPopup(order, layer)
    if (isLeft()) return
    reaction(
      () => this.query.value,
      (order) => order && showOrderPopup(order, layer),
    )
    reaction(
      () => this.query.value?.order_status,
      (status) => status !== undefined && this.openGame(),
    )
    await this.openGame()
  }

  private async loadAdverts() {
    if (this.knowsAdverts) await pageSettled()
    const read = orderAdverts.refresh().catch((error) => void writeUserLog('an order has no cards', error))
    await Promise.race([read, when(() => Boolean(this.query.value)).then(longestWait)])
    runInAction(() => (this.knowsAdverts = true))
  }

  /** Only the app's own pages may open by themselves. */
  private async openGame() {
    const params = { order_sn: this.args.order_sn, uid: userStore.currentUserId }
    const game = await spinsCheck(params).catch((error) => void writeUserLog('no game for an order', error))
    const link = game && readAppLink(game.action)
    if (!link || link.path === '/http') return
    const open = () => openActionLink(game.action, { scene: { kind: 'orderDetail' }, fromOutside: true })
    await queuePopup(open, { page: this.layer })
  }
}

function nullIfGone(error: unknown) {
  if (error instanceof ApiError && error.code === noSuchOrder) return null
  throw error
}

const longestWait = () => delay(1000)
