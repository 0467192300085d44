import {
  ClipboardCheck,
  Crown,
  type LucideIcon,
  MapPinPen,
  Merge,
  MessageSquareText,
  PackageCheck,
  Plane,
  ScanSearch,
  Share2,
  ShieldPlus,
  Split,
  Ticket,
  Trash2,
  Truck,
  Undo2,
  UsersRound,
  Wallet,
  X,
} from 'lucide-react'
import type { OrderListItem } from '~/api/orders/listItem'
import type { Order } from '~/api/orders/order'
import { orderHolds, orderStatus } from '~/api/orders/status'
import type { OrderAction } from './orderActions'
import { hasChildren, hasStatus, isInTransit, isShipped, statusInfoOf } from './statusInfo'

interface ButtonWords {
  text: string
  icon: LucideIcon
  /** `waits`: the order waits until the user does this. `next`: this moves the order on, though it doesn't wait. */
  weight?: 'waits' | 'next'
}

const words: Record<OrderAction, ButtonWords> = {
  friendPay: { text: '好友帮付', icon: UsersRound },
  cancel: { text: '取消订单', icon: X },
  pay: { text: '去支付', icon: Wallet, weight: 'waits' },
  refund: { text: '申请退款', icon: Undo2 },
  services: { text: '增值服务', icon: ShieldPlus },
  merge: { text: '合单发货', icon: Merge },
  undoMerge: { text: '撤销合单', icon: Split },
  choose: { text: '选择邮寄方式', icon: Plane, weight: 'waits' },
  track: { text: '查看物流', icon: Truck },
  inspect: { text: '提交查验信息', icon: ClipboardCheck, weight: 'waits' },
  receive: { text: '确认收货', icon: PackageCheck, weight: 'next' },
  postElsewhere: { text: '站外晒单', icon: Share2 },
  post: { text: '站内晒单', icon: MessageSquareText, weight: 'next' },
  remove: { text: '删除订单', icon: Trash2 },
  renewAddress: { text: '更新收货地址', icon: MapPinPen, weight: 'waits' },
  addServices: { text: '追加增值服务', icon: ShieldPlus },
  priority: { text: 'VIP优先代购', icon: Crown },
  hurry: { text: '信用秒切券', icon: Ticket },
  confirmLarge: { text: '查看待确认内容', icon: ScanSearch, weight: 'waits' },
}

/** An order as the order list or its own page knows it. Only one of them knows the optional fields. */
type KnownOrder = Pick<Order, Exclude<keyof Order & keyof OrderListItem, 'express_info'>> &
  Partial<Pick<Order, 'order_change' | 'show_value_add_btn' | 'purchase_credit_second_info' | 'isPrePackageCompleted'>> &
  Partial<Pick<OrderListItem, 'enable_buy_value_add_pic' | 'btn_map'>>

const { unpaid, paid, stored, received } = orderStatus

/** The back end sends the history of an order only for its own page. */
const isOnItsPage = ({ order_change }: KnownOrder) => Boolean(order_change)

/** Always `false` in the order list, where the back end's flags decide. */
const isBusy = (order: KnownOrder) => order.order_status === stored && isOnItsPage(order) && order.status !== orderHolds.nothing

const isUnpaid = hasStatus(unpaid)
const isPaid = hasStatus(paid)
const isReceived = hasStatus(received)
const isStored = (order: KnownOrder) => order.order_status === stored && !isBusy(order)

const isRefundable = (order: KnownOrder) => isPaid(order) && order.user_can_refund

/** If more orders can join a merged one in the warehouse, only that is offered. */
function canUndoMerge(order: KnownOrder) {
  if (!order.can_undo_combine || isBusy(order)) return false
  if (isStored(order)) return !order.can_combine_order
  return !isUnpaid(order) && !isRefundable(order) && !isShipped(order) && (hasChildren(order) || !isOnItsPage(order))
}

const isOffered: Record<OrderAction, (order: KnownOrder) => boolean | undefined> = {
  friendPay: ({ can_friend_payment }) => can_friend_payment,
  cancel: isUnpaid,
  pay: isUnpaid,
  refund: isRefundable,
  services: (order) => isStored(order) && order.show_value_add_btn,
  merge: (order) => isStored(order) && order.can_combine_order,
  undoMerge: canUndoMerge,
  choose: (order) => isStored(order) && order.can_choose_express,
  // In the order list, this button only shows while the parcel is in transit.
  track: (order) => isInTransit(order) || (isOnItsPage(order) && isShipped(order)),
  inspect: (order) => isInTransit(order) && order.need_customs_info,
  receive: (order) => isInTransit(order) && !order.need_customs_info && order.status !== orderHolds.inspection,
  postElsewhere: (order) => isReceived(order) && order.can_share_order,
  post: (order) => isReceived(order) && order.can_comment,
  remove: (order) => statusInfoOf(order)?.isOver,
  renewAddress: ({ declare_delay_status }) => declare_delay_status,
  addServices: ({ enable_buy_value_add_pic }) => enable_buy_value_add_pic,
  priority: ({ can_priority_purchase }) => can_priority_purchase,
  hurry: ({ purchase_credit_second_info }) => purchase_credit_second_info?.show_entry,
  confirmLarge: ({ large_confirm_purchase }) => large_confirm_purchase,
}

const inState = [
  'cancel',
  'pay',
  'refund',
  'merge',
  'undoMerge',
  'choose',
  'track',
  'inspect',
  'receive',
  'postElsewhere',
  'post',
] as const

/**
 * The buttons in the order list and on the order's page, from left to right. On the page, buttons that load later come first, so
 * that the others don't move.
 */
const buttons = {
  list: ['friendPay', 'confirmLarge', ...inState, 'remove', 'renewAddress', 'addServices', 'priority'],
  page: ['priority', 'services', 'hurry', 'friendPay', ...inState, 'remove', 'renewAddress', 'confirmLarge'],
} satisfies Record<string, OrderAction[]>

export interface OrderButton extends ButtonWords {
  action: OrderAction
}

/** If the order is packed, its shipping method is chosen already, and the user only has to pay. */
const chooseShippingText = ({ btn_map, isPrePackageCompleted }: KnownOrder) =>
  btn_map?.choose_express_btn_text || (isPrePackageCompleted ? '支付国际运费' : words.choose.text)

/** Buttons that move the order on are at the right. */
export const buttonsOf = (order: KnownOrder, place: keyof typeof buttons): OrderButton[] =>
  buttons[place]
    .filter((action) => isOffered[action](order))
    .map((action) => ({
      action,
      ...words[action],
      ...(action === 'choose' && { text: chooseShippingText(order) }),
    }))
    .sort((a, b) => Number(Boolean(a.weight)) - Number(Boolean(b.weight)))
