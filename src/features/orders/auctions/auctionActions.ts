import { appEvents } from '~/api/client/events'
import {
  type AuctionOrder,
  auctionCancelAuctionBid,
  auctionRetryAuctionCreditSecond,
  auctionStatus,
  auctionSyncBidInfo,
  auctionUserCancelBundle,
  bundledIn,
} from '~/api/orders/auctions'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { showCreditSecondSheet } from '~/features/checkout/openers'
import { startBidFlow } from '~/features/goods/openers'
import { openFriendPayPage } from '~/features/payment/openers'
import { payOrder } from '~/features/payment/payWith'
import { withLoading } from '~/ui/feedback/feedback'
import { openAuctionBundleShippingPage, openLargeGoodsConfirmationPage, openOrderDetailPage } from '../openers'
import { confirmAndSend, sendOperation } from '../orderActions'

const scene = { kind: 'orderAuctionList' } as const

/** Pays for an auction by the method that the user chose when they bid. */
async function pay({ order_sn, pay_id, pay_type }: AuctionOrder) {
  if (pay_type === 'friend') return letFriendPay(order_sn)
  const method = { pay_id, pay_type, title: '', icon: '', selected: true }
  const isPaid = await payOrder(order_sn, method, { confirmsCancelling: true, paidText: '支付成功' })
  // The auction may have ended meanwhile, so pages that show it reload it.
  if (!isPaid) appEvents.publish('auction', [order_sn])
}

/** Needs the order's id, which only the order itself has. */
async function letFriendPay(order_sn: string) {
  const order = await withLoading(() => orderGetDetailV2({ order_sn }))
  if (order) await openFriendPayPage({ order, source: 'orderList' })
}

const bidAgain = ({ pid, others }: AuctionOrder) =>
  startBidFlow({ mode: 'bidding', pid, isInsured: others.jp_shipping_guard, scene })

const openOrder = (auction: AuctionOrder) => openOrderDetailPage({ order_sn: bundledIn(auction) ?? auction.order_sn })

async function buyAtOnce({ order_sn, purchase_credit_second_info: info }: AuctionOrder) {
  if (info && (await showCreditSecondSheet({ info })))
    await sendOperation({ order_sn }, auctionRetryAuctionCreditSecond, { done: '已使用秒切券，正在重新自动下单' })
}

interface AuctionAction {
  text: string
  /** `primary` is for paying and bidding, `next` for what moves the goods on. */
  variant?: 'primary' | 'next' | 'secondary'
  isOffered: (auction: AuctionOrder) => boolean | undefined
  act: (auction: AuctionOrder) => unknown
}

const hasOrder = ({ status = auctionStatus.unpaid }: AuctionOrder) =>
  status >= auctionStatus.ordered && status <= auctionStatus.refunded

const actions: AuctionAction[] = [
  {
    text: '取消出价',
    isOffered: ({ can_cancel_bid }) => can_cancel_bid,
    act: (auction) =>
      confirmAndSend(
        auction,
        auctionCancelAuctionBid,
        {
          title: '确定取消出价吗？',
          content: auction.status === auctionStatus.unpaid ? undefined : '已付款项将原路退回',
          cancelText: '保留出价',
          confirmText: '取消出价',
        },
        { done: '已取消出价' },
      ),
  },
  { text: '立即支付', variant: 'primary', isOffered: ({ status }) => status === auctionStatus.unpaid, act: pay },
  { text: '重新出价', variant: 'primary', isOffered: ({ status }) => status === auctionStatus.outbid, act: bidAgain },
  { text: '查看订单', isOffered: hasOrder, act: openOrder },
  {
    text: '查看待确认内容',
    variant: 'next',
    isOffered: ({ large_confirm_purchase }) => large_confirm_purchase,
    act: ({ order_sn }) => openLargeGoodsConfirmationPage({ order_sn }),
  },
  {
    text: '更新价格',
    isOffered: ({ status }) => status === auctionStatus.running,
    act: (auction) => sendOperation(auction, auctionSyncBidInfo, { done: '当前价格已更新' }),
  },
  {
    text: '使用秒切券',
    variant: 'next',
    isOffered: ({ purchase_credit_second_info }) => purchase_credit_second_info?.show_entry,
    act: buyAtOnce,
  },
]

export const actionsFor = (auction: AuctionOrder) => actions.filter(({ isOffered }) => isOffered(auction))

export const bundling = {
  openOrder,
  open: ({ order_sn }: AuctionOrder) => openAuctionBundleShippingPage({ order_sn }),
  sendAlone: (auction: AuctionOrder) =>
    confirmAndSend(
      auction,
      auctionUserCancelBundle,
      { title: '提示', content: '确定要单独发货吗？', backCloses: false },
      { done: '已改为单独发货' },
    ),
}
