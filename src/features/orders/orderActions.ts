import { appEvents } from '~/api/client/events'
import { ApiError } from '~/api/client/request'
import type { OrderListItem } from '~/api/orders/listItem'
import {
  alreadyBought,
  orderCancelOrder,
  orderConfirmReceive,
  orderDelOrder,
  orderUndoCombineOrder,
  orderUseCreditSecondForAutoPurchase,
  orderUserRefundOrder,
  tooLateToRefund,
} from '~/api/orders/operations'
import type { Order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { userVipApplyPriorityPurchase } from '~/api/rewards/membership'
import { openDeclaringAddressListPage } from '~/features/address/openers'
import { showCreditSecondSheet } from '~/features/checkout/openers'
import { openCustomsInspectionInfoPage } from '~/features/customs/openers'
import { askService } from '~/features/otherApps/customerService'
import { type FriendPaySource, openFriendPayPage, showPaymentMethodSheet } from '~/features/payment/openers'
import { payOrder } from '~/features/payment/payWith'
import { openOffsiteShareIntroPage, openOrderReviewComposerPage } from '~/features/posts/openers'
import { openLogisticsSelectionPage, openMergeOrderPage } from '~/features/shipping/openers'
import { type ConfirmOptions, showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, tryWithLoading, withLoading } from '~/ui/feedback/feedback'
import { yenText } from '~/ui/text/price/amounts'
import { addServices } from './addServices'
import {
  openLargeGoodsConfirmationPage,
  openOrderDetailPage,
  openOrderTrackingPage,
  showPriorityPurchaseDialog,
  showValueAddServiceChooserDialog,
} from './openers'
import { priorityQuota } from './priority/priorityQuota'
import { hasChildren } from './statusInfo'

type AnyOrder = Order | OrderListItem
type OrderId = Pick<AnyOrder, 'order_sn'>
type Page = Extract<FriendPaySource, 'orderList' | 'orderDetail'>

/** Each asks the necessary questions, shows the outcome, and returns whether it was done. */
export const orderActions = {
  async pay(order: AnyOrder, from: Page): Promise<boolean> {
    const { order_sn } = order
    const method = await showPaymentMethodSheet({ mode: 'normalOrder', order_sn })
    if (method?.pay_type === 'friend') return orderActions.friendPay(order, from)
    const isPaid = Boolean(method) && (await payOrder(order_sn, method))
    // The order may have been closed meanwhile, so pages that show it reload it.
    if (!isPaid) appEvents.publish('order', [order_sn])
    return isPaid
  },
  async friendPay({ id, order_sn }: AnyOrder, source: Page) {
    void openFriendPayPage({ order: { id, order_sn }, source })
    return false
  },
  cancel: (order: OrderId) => confirmAndSend(order, orderCancelOrder, { title: '是否确定取消订单？' }, { done: '取消成功' }),
  refund: (order: AnyOrder, from?: Page) =>
    confirmAndSend(
      order,
      orderUserRefundOrder,
      {
        content: `仅代购未接单的订单可申请退款，申请成功后退款金额在3个工作日之内原路退还到您的支付账户。请注意查看退款通知短信。${unrefundedFee(order)}`,
        confirmText: '申请退款',
      },
      {
        done: '退款成功',
        refused: {
          [alreadyBought]: offerHelp,
          [tooLateToRefund]: (why) => (from === 'orderList' ? offerToOpenOrder(order, why) : showToastMessage(why)),
        },
      },
    ),
  undoMerge: (order: AnyOrder) =>
    confirmAndSend(
      order,
      orderUndoCombineOrder,
      {
        title: '是否确定撤销合单？',
        content: order.order_status === orderStatus.packing ? '已支付的国际运费将原路退回' : undefined,
        confirmText: '撤销合单',
      },
      { done: '撤销成功' },
    ),
  receive: (order: AnyOrder) => confirmAndSend(order, orderConfirmReceive, { title: '是否确认收货？' }, { done: '已确认收货' }),
  remove: (order: AnyOrder) =>
    confirmAndSend(
      order,
      orderDelOrder,
      { title: '删除订单后不可找回，确认要删除订单么？', confirmText: '确认', isFinal: true },
      { done: '删除成功' },
    ),
  async addServices(order: AnyOrder) {
    const [line] = 'goods_list' in order ? order.goods_list : order.order_goods_list
    return Boolean(line && (await addServices(order.order_sn, line)))
  },
  async priority(order: AnyOrder) {
    const knowsQuota = priorityQuota.value || (await tryWithLoading(priorityQuota.refresh))
    if (!knowsQuota || !(await showPriorityPurchaseDialog())) return false
    const isDone = await sendOperation(order, userVipApplyPriorityPurchase, { done: '申请成功' })
    void priorityQuota.refresh().catch(() => {})
    return isDone
  },
  async hurry(order: AnyOrder) {
    const info = 'purchase_credit_second_info' in order && order.purchase_credit_second_info
    if (!info || !(await showCreditSecondSheet({ info }))) return false
    return sendOperation(order, orderUseCreditSecondForAutoPurchase, { done: '已使用秒切券，正在重新自动下单' })
  },

  services: ({ order_sn }: AnyOrder) => opens(showValueAddServiceChooserDialog({ order_sn })),
  merge: async ({ order_sn }: AnyOrder) => (await openMergeOrderPage())?.includes(order_sn) === true,
  choose: async (order: AnyOrder) =>
    (await openLogisticsSelectionPage({ order_sn: order.order_sn, hasChildren: hasChildren(order) })) === true,
  /** Shows where the parcel is, then reloads the order, since the parcel may have moved on. */
  async track({ order_sn }: AnyOrder) {
    await openOrderTrackingPage({ order_sn })
    appEvents.publish('order', [order_sn])
    return false
  },
  inspect: ({ order_sn }: AnyOrder) => opens(openCustomsInspectionInfoPage({ order_sn })),
  post: ({ order_sn }: AnyOrder) => opens(openOrderReviewComposerPage({ order_sn })),
  postElsewhere: ({ order_sn }: AnyOrder) => opens(openOffsiteShareIntroPage({ order_sn })),
  renewAddress: ({ order_sn }: AnyOrder) => opens(openDeclaringAddressListPage({ order_sn })),
  confirmLarge: ({ order_sn }: AnyOrder) => opens(openLargeGoodsConfirmationPage({ order_sn })),
} satisfies Record<string, (order: AnyOrder, from: Page) => Promise<boolean>>
export type OrderAction = keyof typeof orderActions

const unrefundedFee = ({ goods_ask_jp }: AnyOrder) =>
  goods_ask_jp ? `\n给卖家的留言已发出，${yenText(goods_ask_jp)}留言服务费不退。` : ''

/** For actions that only open a page. If the order is changed there, that page publishes the change. */
const opens = async (_page: Promise<unknown>) => false

interface Outcomes {
  done?: string
  /** Called if the back end refuses with this error code. For all other codes, a toast says why. */
  refused?: Record<number, (why: string) => unknown>
}

export async function confirmAndSend(order: OrderId, operation: Operation, question: ConfirmOptions, outcomes?: Outcomes) {
  return (await showConfirmDialog(question)) && sendOperation(order, operation, outcomes)
}

type Operation = (params: { order_sn: string }) => Promise<unknown>

export async function sendOperation({ order_sn }: OrderId, operation: Operation, { done, refused = {} }: Outcomes = {}) {
  const isDone = await withLoading(async () => {
    try {
      await operation({ order_sn })
      showToastMessage(done)
      return true
    } catch (error) {
      const react = error instanceof ApiError && refused[error.code]
      if (!react) throw error
      void react(error.message)
      return false
    }
  })
  return isDone === true
}

async function offerToOpenOrder({ order_sn }: OrderId, content: string) {
  if (await showConfirmDialog({ content, confirmText: '查看订单' })) void openOrderDetailPage({ order_sn })
}

async function offerHelp() {
  const wantsHelp = await showConfirmDialog({
    content: '您申请退款的订单已被代购接单，请联系客服处理。',
    confirmText: '联系客服',
  })
  if (wantsHelp) await askService('订单列表')
}
