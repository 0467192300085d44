import type { CreditSecondInfo } from '~/api/checkout/checkout'
import type { OrderListItem } from '~/api/orders/listItem'
import { loadOnce } from '~/device/loadOnce'
import { dialog, sheet } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import { solePage } from '~/navigation/solePage'

/** The tabs of the order list, each with the status that the back end knows it by. */
export const orderListTabs = {
  paid: '10',
  inHouse: '30',
  pendingReceive: '50',
  pendingExhibition: '60',
  all: 'all',
  pendingPay: '0',
  canceled: '70',
  expired: '80',
  refunded: '90',
  finished: '61',
} as const
export type OrderListTab = keyof typeof orderListTabs

export const loadOrderListPage = loadOnce(() => import('./list/OrderListPage'))
/** Starts on the tab `all`. */
export const openOrderListPage = userPage<{ tab?: OrderListTab }>(loadOrderListPage)

export interface OrderArgs {
  order_sn: string
}

export interface OrderDetailArgs extends OrderArgs {
  /** Tells once what the parcel's duty comes to, now that its freight is paid. */
  payExpressFee?: boolean
  /** The page opens because the order's payment went well. */
  isJustPaid?: boolean
  /** What the list knows of it already. */
  known?: OrderListItem
}
export const loadOrderDetailPage = loadOnce(() => import('./detail/OrderDetailPage'))
/** Answers which tab of the order list to show, where the order is gone: deleted, merged with others, or taken apart. */
export const openOrderDetailPage = userPage<OrderDetailArgs, OrderListTab>(loadOrderDetailPage)

export const myAuctionTabs = { bidding: '1', doneBidder: '2', notBidder: '3', cancel: '4' } as const
export type MyAuctionTab = keyof typeof myAuctionTabs

/** What the user has bid for, on the tab `bidding` unless another is named. */
export const openMyAuctionsPage = solePage(userPage<{ tab?: MyAuctionTab }>(() => import('./auctions/MyAuctionsPage')))

export const openCouponBundleOrderListPage = userPage(() => import('./packs/CouponBundleOrderListPage'))

/** What an order owes for its way through Japan. */
export const openFreightDifferencePage = userPage<OrderArgs>(() => import('./fees/FreightDifferencePage'))

export interface SupplementaryFeeArgs {
  parcel_sn: string
  /** The parcel isn't paid yet: the page says that its freight will hold the fees. */
  isStillDue?: boolean
}
/** What is paid with a parcel for orders that left before. */
export const openSupplementaryFeePage = userPage<SupplementaryFeeArgs>(() => import('./fees/SupplementaryFeePage'))

/** How each of the orders that lie in another one came into the warehouse. */
export const openInboundPhotosPage = userPage<OrderArgs>(() => import('./warehouse/InboundPhotosPage'))
/** The film of how the goods of an order came into the warehouse. */
export const openWarehouseVideoPage = userPage<OrderArgs>(() => import('./warehouse/WarehouseVideoPage'))

/** An order inside another one, or one that another was split into. */
export const openSubOrderDetailPage = userPage<OrderArgs>(() => import('./suborder/SubOrderDetailPage'))

/** Where a parcel is. */
export const openOrderTrackingPage = userPage<OrderArgs>(() => import('./tracking/OrderTrackingPage'))

/** Asks whether so large a goods is to be bought for an order, now that its way home can be estimated. Answers true if so. */
export const openLargeGoodsConfirmationPage = userPage<OrderArgs, boolean>(() => import('./large/LargeGoodsConfirmationPage'))

/** Won goods of one seller, to be sent to the warehouse together with this one. */
export const openAuctionBundleShippingPage = userPage<OrderArgs>(() => import('./auctions/AuctionBundleShippingPage'))

/** The services that the warehouse offers for an order. Each leads to its own page. */
export const showValueAddServiceChooserDialog = userSheet<OrderArgs>(() => import('./services/ValueAddServiceChooserSheet'))

/** Says how many turns the member has left to be bought for first. Answers true for whoever wants to use one. */
export const showPriorityPurchaseDialog = dialog<object, boolean>(() => import('./hurry/PriorityPurchaseDialog'))

/** What is to be agreed to before a coupon has an order bought at once. Answers true once it has all been agreed to. */
export const showCreditSecondSheet = sheet<{ info: CreditSecondInfo }, boolean>(() => import('./hurry/CreditSecondSheet'))
