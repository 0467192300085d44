import type { CreditSecondInfo } from '../../../../src/api/checkout/checkout.ts'
import type { OrderListItem } from '../../../../src/api/orders/listItem.ts'
import type { Order as OrderRecord } from '../../../../src/api/orders/order.ts'
import { orderStatus } from '../../../../src/api/orders/status.ts'
import { now } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { certificateOf } from '../../../people/orders/customs/tax.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import {
  canBePrioritized,
  isAvailable,
  isMerged,
  isReadyToPack,
  needsDocuments,
  type Order,
  statusOf,
} from '../../../people/orders/order.ts'
import { canMerge } from '../../../people/orders/together/joining.ts'
import { storedSince } from '../../../people/orders/warehouse/examination.ts'
import { currentPostsOf } from '../../../people/posts/index.ts'
import { priorityTurnsLeft } from '../../../people/rewards/monthlyUse.ts'
import { speedOffer } from '../../checkout/helpers/speed.ts'

const seconds = (moment: number) => Math.round(moment / 1000)

const isPaid = ({ stage, mergedInto }: Order) => stage === 'paid' && !mergedInto

function deadlineOf(order: Order, orders: Orders) {
  if (order.stage === 'unpaid') return orders.times.payableUntil(order)
  return isAvailable(order) ? orders.times.storedUntil(order) : undefined
}

/** How the order can be bought before its turn. */
export function speedInfo(order: Order, { shopper }: Orders): JsonOf<CreditSecondInfo> | undefined {
  if (!canBePrioritized(order)) return undefined
  const offer = speedOffer(shopper, order.items, Boolean(order.options.fragile?.length))
  const isAuctioned = order.bid?.isBuyNow && offer.coupon?.count
  return { ...offer, show_entry: Boolean(offer.can_use || isAuctioned) }
}

/** Each button of the app depends on one of these fields. */
export function flagsOf(order: Order, orders: Orders): JsonOf<OrderRecord & OrderListItem> {
  const { stage, hold, due, mergedInto } = order
  const status = statusOf(order)
  const deadline = mergedInto ? undefined : deadlineOf(order, orders)
  const posts = currentPostsOf(order)
  const others = orders.all.filter((other) => other !== order && canMerge(other))
  return {
    user_can_refund: isPaid(order) && orders.times.refundableFrom(order) <= now(),
    show_countdown: deadline !== undefined,
    deadline: deadline && seconds(deadline),
    can_friend_payment: stage === 'unpaid' && due.paid > 0,
    large_confirm_purchase: hold?.kind === 'large',
    can_priority_purchase: canBePrioritized(order) && priorityTurnsLeft(orders.shopper) > 0,
    can_combine_order: canMerge(order) && others.length > 0,
    can_undo_combine: isMerged(order) && !hold && (isReadyToPack(order) || stage === 'packing'),
    can_choose_express: isAvailable(order),
    need_customs_info: needsDocuments(order),
    declare_delay_status: hold?.kind === 'delay',
    can_comment: status === orderStatus.received && !mergedInto && posts.here?.state !== 'inReview',
    can_share_order: status === orderStatus.received && !mergedInto && posts.elsewhere?.state !== 'inReview',
    show_warehouse_video: storedSince(order) !== undefined,
    warehouse_video_action: `vo://mall/${order.children.length ? 'warehouse_video_list' : 'warehouse_video'}?order_sn=${order.sn}`,
  }
}

export const flagsInDetail = (order: Order, orders: Orders): JsonOf<OrderRecord> => ({
  refund_remain_time: isPaid(order) && order.options.isJoined ? seconds(orders.times.refundableFrom(order)) : 0,
  purchase_credit_second_info: speedInfo(order, orders),
  show_value_add_btn: isReadyToPack(order),
  isPrePackageCompleted: Boolean(order.packed),
  ...certificateOf(order),
})
