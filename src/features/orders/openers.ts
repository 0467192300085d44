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
  /** The user has just paid for the way home, so the page tells them once about the duty. */
  payExpressFee?: boolean
  /** The user has just paid for the order. */
  isJustPaid?: boolean
  /** What the order list knows of the order already. */
  known?: OrderListItem
}
export const loadOrderDetailPage = loadOnce(() => import('./detail/OrderDetailPage'))
/**
 * Opens an order. If it is gone afterwards, because it was deleted, merged or split, the page answers the tab
 * that the order list should show.
 */
export const openOrderDetailPage = userPage<OrderDetailArgs, OrderListTab>(loadOrderDetailPage)

/** The tabs of the user's bids, with the status by which the back end knows each. */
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

/** What the user still owes for an order's freight within Japan. */
export const openFreightDifferencePage = userPage<OrderArgs>(() => import('./fees/FreightDifferencePage'))

export interface SupplementaryFeeArgs {
  parcel_sn: string
  /** The parcel isn't paid yet, so the page says that its freight will include the fees. */
  isStillDue?: boolean
}
/** Fees for orders that have left already. The user pays them with a later parcel. */
export const openSupplementaryFeePage = userPage<SupplementaryFeeArgs>(() => import('./fees/SupplementaryFeePage'))

/** The videos of how each child of an order came into the warehouse. */
export const openInboundPhotosPage = userPage<OrderArgs>(() => import('./warehouse/InboundPhotosPage'))
/** The video of how the goods of an order came into the warehouse. */
export const openWarehouseVideoPage = userPage<OrderArgs>(() => import('./warehouse/WarehouseVideoPage'))

/** Opens one of the orders that were merged into another one, or split from it. */
export const openSubOrderDetailPage = userPage<OrderArgs>(() => import('./suborder/SubOrderDetailPage'))

/** Shows where a parcel is. */
export const openOrderTrackingPage = userPage<OrderArgs>(() => import('./tracking/OrderTrackingPage'))

/** Asks whether the user still wants a large item, with an estimate of its freight. Returns `true` if they do. */
export const openLargeGoodsConfirmationPage = userPage<OrderArgs, boolean>(() => import('./large/LargeGoodsConfirmationPage'))

/** Lets the user bundle won auctions of one seller, so that they travel to the warehouse together. */
export const openAuctionBundleShippingPage = userPage<OrderArgs>(() => import('./auctions/AuctionBundleShippingPage'))

/** Shows the services that the warehouse offers for an order. Each leads to a page of its own. */
export const showValueAddServiceChooserDialog = userSheet<OrderArgs>(() => import('./services/ValueAddServiceChooserSheet'))

/** Asks whether the user wants to have an order bought first, and says how often they can still do that. Returns `true` if they do. */
export const showPriorityPurchaseDialog = dialog<object, boolean>(() => import('./priority/PriorityPurchaseDialog'))

/**
 * Shows what the user must agree to before they can use a coupon that has an order bought at once. Returns `true`
 * once they have agreed to all of it.
 */
export const showCreditSecondSheet = sheet<{ info: CreditSecondInfo }, boolean>(() => import('./priority/CreditSecondSheet'))
