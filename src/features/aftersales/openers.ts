import type { Discard, OrderGoods } from '~/api/orders/orderGoods'
import type { OrderArgs } from '~/features/orders/openers'
import { sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

/** Lets the user split an order in the warehouse into several. */
export const openSplitOrderApplyPage = userPage<OrderArgs>(() => import('./split/SplitOrderApplyPage'))

export interface PackagesArgs extends OrderArgs {
  /** The user only chooses how many packages there will be, and the warehouse divides the goods. */
  isEven?: boolean
}
/** The packages into which an order will be split. Returns `true` once the user has paid for that. */
export const openPackagesPage = userPage<PackagesArgs, boolean>(() => import('./split/PackagesPage'))
export const openSplitOrderAveragePage = ({ order_sn }: OrderArgs) => openPackagesPage({ order_sn, isEven: true })
/** Shows how far the warehouse is with splitting an order. */
export const openSplitOrderTaskPage = userPage<OrderArgs>(() => import('./split/SplitOrderTaskPage'))

/** Lets the user discard goods of an order. Returns `true` once they have paid for that. */
export const openDiscardApplyPage = userPage<OrderArgs, boolean>(() => import('./discard/DiscardApplyPage'))

/** Shows what the user has asked the warehouse to discard of an item. */
export const showDiscardSummarySheet = sheet<{ discard: Discard; line: OrderGoods }>(
  () => import('./discard/DiscardSummarySheet'),
)

/** Has the warehouse photograph an order's parcel before it leaves. Returns `true` once the user has asked for it. */
export const openOutgoingPhotosPage = userPage<OrderArgs, boolean>(() => import('./services/OutgoingPhotosPage'))

export const openReweighPage = userPage<OrderArgs>(() => import('./services/ReweighPage'))
/** The result of weighing an order again. It is found by the number of that service, or of the order. */
export const openReweighDetailPage = userPage<{ value_add_sn: string }>(() => import('./services/ReweighDetailPage'))

/** All that the user has paid for an order and its services, and what was paid back. */
export const openValueAddServiceDetailPage = userPage<OrderArgs>(() => import('./services/ValueAddServiceDetailPage'))

export interface PhotosArgs extends OrderArgs {
  order_goods_id: string
  /** Which photos to show: 4 are those of the warehouse's check for wrong or missing pieces. Left out, those of the unboxing show. */
  service_type?: number
}
/** The photos that the warehouse has taken of an item. The user confirms them, or complains. */
export const openUnboxingPhotosPage = userPage<PhotosArgs>(() => import('./photos/UnboxingPhotosPage'))
/** Lets the user complain about an item. Returns `true` once the complaint is sent. */
export const openGoodsFeedbackPage = userPage<PhotosArgs, boolean>(() => import('./complaint/GoodsFeedbackPage'))
