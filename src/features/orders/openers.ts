import type { CreditSecondInfo } from '~/api/checkout/checkout'
import type { OrderListItem } from '~/api/orders/listItem'
import { bidStatus, type orderListTabs } from '~/api/orders/tabs'
import { loadOnce } from '~/device/loadOnce'
import { dialog, sheet } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import { singletonPage } from '~/navigation/singletonPage'

export type OrderListTab = keyof typeof orderListTabs

export const loadOrderListPage = loadOnce(() => import('./list/OrderListPage'))
/** Opens the order list, on the tab `all` unless another is named. */
export const openOrderListPage = userPage<{ tab?: OrderListTab }>(loadOrderListPage)

export interface OrderArgs {
  order_sn: string
}

export interface OrderDetailArgs extends OrderArgs {
  /** The user has just paid for shipping, so the page explains the duty once. */
  payExpressFee?: boolean
  /** The user has just paid for the order. */
  isJustPaid?: boolean
  /** The order list's data, shown until the order has loaded. */
  known?: OrderListItem
}
export const loadOrderDetailPage = loadOnce(() => import('./detail/OrderDetailPage'))
/** Opens an order. If it is deleted, merged or split there, the page may resolve with the tab that the order list should show. */
export const openOrderDetailPage = userPage<OrderDetailArgs, OrderListTab>(loadOrderDetailPage)

/** The tabs of the user's bids, with the back end's status for each. */
export const myAuctionTabs = {
  bidding: bidStatus.running,
  doneBidder: bidStatus.won,
  notBidder: bidStatus.lost,
  cancel: bidStatus.calledOff,
}
export type MyAuctionTab = keyof typeof myAuctionTabs

/** Opens the auctions in which the user has bid, on the tab `bidding` unless another is named. */
export const openMyAuctionsPage = singletonPage(userPage<{ tab?: MyAuctionTab }>(() => import('./auctions/MyAuctionsPage')))

export const openCouponBundleOrderListPage = userPage(() => import('./packs/CouponBundleOrderListPage'))

/** Shows the additional freight within Japan that the user owes for an order. */
export const openFreightDifferencePage = userPage<OrderArgs>(() => import('./fees/FreightDifferencePage'))

export interface SupplementaryFeeArgs {
  parcel_sn: string
  /** The parcel isn't paid yet, so its freight will include the fees. */
  isStillDue?: boolean
}
/** Shows fees for orders that were shipped already. The user pays them with a later parcel. */
export const openSupplementaryFeePage = userPage<SupplementaryFeeArgs>(() => import('./fees/SupplementaryFeePage'))

/** The arrival videos of an order's children. */
export const openInboundPhotosPage = userPage<OrderArgs>(() => import('./warehouse/InboundPhotosPage'))
/** The arrival video of an order. */
export const openWarehouseVideoPage = userPage<OrderArgs>(() => import('./warehouse/WarehouseVideoPage'))

/** Opens one of the orders that were merged into another one, or split from it. */
export const openSubOrderDetailPage = userPage<OrderArgs>(() => import('./suborder/SubOrderDetailPage'))

export const openOrderTrackingPage = userPage<OrderArgs>(() => import('./tracking/OrderTrackingPage'))

/** Asks whether the user still wants a large item, with an estimate of its freight. Resolves with `true` if they do. */
export const openLargeGoodsConfirmationPage = userPage<OrderArgs, boolean>(() => import('./large/LargeGoodsConfirmationPage'))

/** Lets the user bundle won auctions of one seller, to have them sent to the warehouse together. */
export const openAuctionBundleShippingPage = userPage<OrderArgs>(() => import('./auctions/AuctionBundleShippingPage'))

/** Shows the services that the warehouse offers for an order. Each leads to a page of its own. */
export const showValueAddServiceChooserDialog = userSheet<OrderArgs>(() => import('./services/ValueAddServiceChooserSheet'))

/** Offers to have an order bought first, and shows the remaining quota. Resolves with `true` if the user accepts. */
export const showPriorityPurchaseDialog = dialog<object, boolean>(() => import('./priority/PriorityPurchaseDialog'))

/**
 * Shows the terms for a coupon that has an order bought at once. Resolves with `true` once the user has agreed to all of them.
 */
export const showCreditSecondSheet = sheet<{ info: CreditSecondInfo }, boolean>(() => import('./priority/CreditSecondSheet'))
