import type { Discard, OrderGoods } from '~/api/orders/orderGoods'
import type { OrderArgs } from '~/features/orders/openers'
import { sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'

/** Makes several orders of one that lies in the warehouse. */
export const openSplitOrderApplyPage = userPage<OrderArgs>(() => import('./split/SplitOrderApplyPage'))

export interface PackagesArgs extends OrderArgs {
  /** The user only says how many there shall be. */
  isEven?: boolean
}
/** The packages that an order is to become. Answers true once their making is paid. */
export const openPackagesPage = userPage<PackagesArgs, boolean>(() => import('./split/PackagesPage'))
export const openSplitOrderAveragePage = ({ order_sn }: OrderArgs) => openPackagesPage({ order_sn, isEven: true })
/** What the warehouse makes of an order that is being split, or was. */
export const openSplitOrderTaskPage = userPage<OrderArgs>(() => import('./split/SplitOrderTaskPage'))

/** Answers true once the discard is paid. */
export const openDiscardApplyPage = userPage<OrderArgs, boolean>(() => import('./discard/DiscardApplyPage'))

/** What of a goods the warehouse was asked to throw away. */
export const openDiscardSummary = sheet<{ discard: Discard; line: OrderGoods }>(() => import('./discard/DiscardSummarySheet'))

/** Has the parcel of an order photographed before it leaves. Answers true once that is asked for. */
export const openOutgoingPhotosPage = userPage<OrderArgs, boolean>(() => import('./services/OutgoingPhotosPage'))

export const openReweighPage = userPage<OrderArgs>(() => import('./services/ReweighPage'))
/** What came of weighing an order once more, by the number of that service or of the order. */
export const openReweighDetailPage = userPage<{ value_add_sn: string }>(() => import('./services/ReweighDetailPage'))

/** All that was paid for an order and its services, and what came back. */
export const openValueAddServiceDetailPage = userPage<OrderArgs>(() => import('./services/ValueAddServiceDetailPage'))

export interface PhotosArgs extends OrderArgs {
  order_goods_id: string
  /** 4 for the warehouse's own check of a wrong or missing piece; without it the photos. */
  service_type?: number
}
/** The photos that the warehouse took of a goods, to be confirmed or complained about. */
export const openUnboxingPhotosPage = userPage<PhotosArgs>(() => import('./photos/UnboxingPhotosPage'))
/** Tells the warehouse what is wrong with a goods. Answers true once that is sent. */
export const openGoodsFeedbackPage = userPage<PhotosArgs, boolean>(() => import('./complaint/GoodsFeedbackPage'))
