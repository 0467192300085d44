import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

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

/** Starts on the tab `all`. */
export const openOrderListPage = userPage<{ tab?: OrderListTab }>(coming('我的订单'))

interface OrderDetailArgs {
  order_sn: string
  /** Goes on to pay the freight at once. */
  payExpressFee?: boolean
  /** The payment ended without an answer: ask what became of it. */
  checkPayment?: boolean
}
export const openOrderDetailPage = userPage<OrderDetailArgs>(coming('订单详情'))

export const myAuctionTabs = { bidding: '1', doneBidder: '2', notBidder: '3', cancel: '4' } as const
export type MyAuctionTab = keyof typeof myAuctionTabs

/** Starts on the tab `bidding`. */
export const openMyAuctionsPage = userPage<{ tab?: MyAuctionTab }>(coming('我的竞拍'))

export const openCouponBundleOrderListPage = userPage(coming('券包订单'))

/** What an order still owes for its freight. `fromLink` shows the notice. */
export const openFreightDifferencePage = userPage<{ order_sn: string; fromLink?: boolean }>(coming('运费补差'))

/** What a parcel still owes. `fromLink` shows the notice. */
export const openSupplementaryFeePage = userPage<{ parcel_sn: string; fromLink?: boolean }>(coming('补差费用'))

export const openInboundPhotosPage = userPage<{ order_sn: string }>(coming('入库快照'))
