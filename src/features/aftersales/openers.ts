import type { Discard, OrderGoods } from '~/api/orders/orderGoods'
import type { OrderArgs } from '~/features/orders/openers'
import { sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

export const openSplitOrderApplyPage = userPage<OrderArgs>(() => import('./split/SplitOrderApplyPage'))

export interface PackagesArgs extends OrderArgs {
  /** The user only chooses how many packages there will be, and the warehouse divides the goods. */
  isEven?: boolean
}
/** Resolves with `true` once the user has paid for the split. */
export const openPackagesPage = userPage<PackagesArgs, boolean>(() => import('./split/PackagesPage'))
export const openSplitOrderAveragePage = ({ order_sn }: OrderArgs) => openPackagesPage({ order_sn, isEven: true })
export const openSplitOrderTaskPage = userPage<OrderArgs>(() => import('./split/SplitOrderTaskPage'))

/** Resolves with `true` once the user has paid for the discarding. */
export const openDiscardApplyPage = userPage<OrderArgs, boolean>(() => import('./discard/DiscardApplyPage'))

export const showDiscardSummarySheet = sheet<{ discard: Discard; line: OrderGoods }>(
  () => import('./discard/DiscardSummarySheet'),
)

/** Has the warehouse photograph an order's parcel before it leaves. Resolves with `true` once the user has requested it. */
export const openOutgoingPhotosPage = userPage<OrderArgs, boolean>(() => import('./services/OutgoingPhotosPage'))

export const openReweighPage = userPage<OrderArgs>(() => import('./services/ReweighPage'))
/** `value_add_sn` is the number of the service, or of the order. */
export const openReweighDetailPage = userPage<{ value_add_sn: string }>(() => import('./services/ReweighDetailPage'))

/** Shows all payments and refunds for an order and its services. */
export const openValueAddServiceDetailPage = userPage<OrderArgs>(() => import('./services/ValueAddServiceDetailPage'))

export interface PhotosArgs extends OrderArgs {
  order_goods_id: string
  /** 4 shows the warehouse's check for wrong or missing pieces. By default, the unboxing photos show. */
  service_type?: number
}
export const openUnboxingPhotosPage = userPage<PhotosArgs>(() => import('./photos/UnboxingPhotosPage'))
export const openGoodsFeedbackPage = userPage<PhotosArgs, boolean>(() => import('./complaint/GoodsFeedbackPage'))
