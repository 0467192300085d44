import type { AuctionBidInfo, AuctionBidRequest } from '~/api/checkout/auctionBid'
import type { CheckoutPreview, CreditSecondInfo } from '~/api/checkout/checkout'
import type { CheaperAskInfo } from '~/api/goods/cheaper'
import type { OrderGoodsLine } from '~/api/orders/orderGoods'
import { loadOnce } from '~/device/loadOnce'
import { page, sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'
import type { ShownGoods } from '~/ui/goods/goodsMarks'

interface ChosenGoods {
  pid: string
  /** The chosen size, colour and so on, in JSON. */
  user_options?: string
  /** The services chosen on the goods page, in JSON. */
  vas_options?: string
}

/** What is being bought. */
export type Purchase =
  /** The numbers of the chosen rows of the cart. */
  | { kind: 'cart'; ids: string[] }
  /** `isSelf` says that the user buys for himself on the marketplace, as where `buy_model` is 1. */
  | ({ kind: 'buyNow'; buy_count: number; isSelf?: boolean } & ChosenGoods)
  /** At the price that the user asked for. `apply_goods_ask` asks the seller, too. */
  | ({ kind: 'cheaper'; price_jp: string; apply_goods_ask: boolean } & ChosenGoods)
  /** Goods of the wish list, by their ids. The service looks at them first, and they are paid once it has agreed. */
  | { kind: 'request'; ids: readonly string[] }
  /** A bid, with what the back end said about it. */
  | { kind: 'auction'; bid: AuctionBidRequest; info: AuctionBidInfo; apply_bundle: boolean; vas_options?: string }

/** Goods as the page knows them that opens the checkout. They stand there until the back end has answered. */
export interface KnownGoods extends Pick<ShownGoods, 'tags' | 'tags_v2'> {
  pname: string
  pimg: string
  /** Who sells it. */
  shop_name?: string
  spu_str?: string
  price_jp: string
  buy_count: number
}

export interface CheckoutArgs {
  purchase: Purchase
  scene?: UserActionScene
  known?: KnownGoods[]
}

export const loadCheckoutPage = loadOnce(() => import('./CheckoutPage'))
/** Makes an order, and has it paid. Answers true where it was sent to be looked at first. */
export const openCheckoutPage = userPage<CheckoutArgs, boolean>(loadCheckoutPage)

/** Explains what buying together with others saves, and answers whether the user wants it. */
export const openTogetherPurchasePage = page<{ preview: CheckoutPreview }, boolean>(
  () => import('./together/TogetherPurchasePage'),
)

export interface FragileGoodsRequest {
  goods: OrderGoodsLine[]
  /** The keys of those that are marked already. */
  marked: string[]
  /** The user has read what that means. */
  knowsRisk: boolean
  /** Hears at once when the user ticks that, so that it holds even if he marks nothing then. */
  onKnow: (knowsRisk: boolean) => void
}
/** Has the user mark what breaks easily, and answers its keys. */
export const showFragileGoodsSheet = sheet<FragileGoodsRequest, string[]>(() => import('./fragile/FragileGoodsSheet'))

interface CreditSecondRequest {
  info?: CreditSecondInfo
  isOn: boolean
}
/** Explains the robot, or the coupon for being bought for first, and answers whether the user wants it. */
export const showCreditSecondSwitchSheet = sheet<CreditSecondRequest, boolean>(
  () => import('./creditSecond/CreditSecondSwitchSheet'),
)

export const loadBidSubmittedPage = loadOnce(() => import('./BidSubmittedPage'))
/** Says that a bid will be placed. */
export const openBidSubmittedPage = userPage(loadBidSubmittedPage)

export interface GoodsAskFeeRequest {
  ask: CheaperAskInfo
  /** Pays, which sends the message. */
  pay: () => Promise<void>
  /** Asks anew what the message costs and what the balance holds, after the user has topped it up. */
  refresh: () => Promise<CheaperAskInfo | undefined>
}
/** Has a message to the seller paid, and answers whether it was sent. */
export const showGoodsAskFeeSheet = sheet<GoodsAskFeeRequest, boolean>(() => import('./askFee/GoodsAskFeeSheet'))
