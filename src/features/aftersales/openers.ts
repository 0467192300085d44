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
/** Shows the packages into which an order will be split. Resolves with `true` once the user has paid for that. */
export const openPackagesPage = userPage<PackagesArgs, boolean>(() => import('./split/PackagesPage'))
export const openSplitOrderAveragePage = ({ order_sn }: OrderArgs) => openPackagesPage({ order_sn, isEven: true })
/** Shows the progress of splitting an order. */
export const openSplitOrderTaskPage = userPage<OrderArgs>(() => import('./split/SplitOrderTaskPage'))

/** Lets the user discard goods of an order. Resolves with `true` once they have paid for that. */
export const openDiscardApplyPage = userPage<OrderArgs, boolean>(() => import('./discard/DiscardApplyPage'))

/** Shows how the user wants an item discarded. */
export const showDiscardSummarySheet = sheet<{ discard: Discard; line: OrderGoods }>(
  () => import('./discard/DiscardSummarySheet'),
)

/** Has the warehouse photograph an order's parcel before it leaves. Resolves with `true` once the user has requested it. */
export const openOutgoingPhotosPage = userPage<OrderArgs, boolean>(() => import('./services/OutgoingPhotosPage'))

export const openReweighPage = userPage<OrderArgs>(() => import('./services/ReweighPage'))
/** Shows the result of weighing an order again. `value_add_sn` is the number of that service, or of the order. */
export const openReweighDetailPage = userPage<{ value_add_sn: string }>(() => import('./services/ReweighDetailPage'))

/** Shows all payments and refunds for an order and its services. */
export const openValueAddServiceDetailPage = userPage<OrderArgs>(() => import('./services/ValueAddServiceDetailPage'))

export interface PhotosArgs extends OrderArgs {
  order_goods_id: string
  /** 4 shows the warehouse's check for wrong or missing pieces. By default, the unboxing photos show. */
  service_type?: number
}
/** Shows the photos that the warehouse has taken of an item. The user confirms them, or complains. */
export const openUnboxingPhotosPage = userPage<PhotosArgs>(() => import('./photos/UnboxingPhotosPage'))
/** Lets the user complain about an item. Resolves with `true` once the complaint is sent. */
export const openGoodsFeedbackPage = userPage<PhotosArgs, boolean>(() => import('./complaint/GoodsFeedbackPage'))
