import type { OrderListItem } from '~/api/orders/listItem'
import { bidStatus, type orderListTabs } from '~/api/orders/tabs'
import { dialog } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import { singletonPage } from '~/navigation/singletonPage'

export type OrderListTab = keyof typeof orderListTabs

export const openOrderListPage = userPage<{ tab?: OrderListTab }>(() => import('./list/OrderListPage'))

export interface OrderArgs {
  order_sn: string
}

export interface OrderDetailArgs extends OrderArgs {
  /** The user has just paid for shipping, so the page explains the duty once. */
  payExpressFee?: boolean
  isJustPaid?: boolean
  /** Shown until the order has loaded. */
  preview?: OrderListItem
}
/** If the order is deleted, merged or split there, the page may resolve with the tab that the order list should show. */
export const openOrderDetailPage = userPage<OrderDetailArgs, OrderListTab>(() => import('./detail/OrderDetailPage'))

/** A button for error messages. It opens the order's page, which says why something isn't possible any more. */
export const openOrderAction = (order_sn: string) => ({ text: '查看订单', act: () => openOrderDetailPage({ order_sn }) })

export const myAuctionTabs = {
  bidding: bidStatus.running,
  doneBidder: bidStatus.won,
  notBidder: bidStatus.lost,
  cancel: bidStatus.calledOff,
}
export type MyAuctionTab = keyof typeof myAuctionTabs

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
export const openWarehouseVideoPage = userPage<OrderArgs>(() => import('./warehouse/WarehouseVideoPage'))

export const openSubOrderDetailPage = userPage<OrderArgs>(() => import('./suborder/SubOrderDetailPage'))

export const openOrderTrackingPage = userPage<OrderArgs>(() => import('./tracking/OrderTrackingPage'))

export const openLargeGoodsConfirmationPage = userPage<OrderArgs, boolean>(() => import('./large/LargeGoodsConfirmationPage'))

export const openAuctionBundleShippingPage = userPage<OrderArgs>(() => import('./auctions/AuctionBundleShippingPage'))

export const showValueAddServiceChooserDialog = userSheet<OrderArgs>(() => import('./services/ValueAddServiceChooserSheet'))

export const showPriorityPurchaseDialog = dialog<object, boolean>(() => import('./priority/PriorityPurchaseDialog'))
