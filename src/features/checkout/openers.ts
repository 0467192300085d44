import type { AuctionBidInfo, AuctionBidRequest } from '~/api/checkout/auctionBid'
import type { CheckoutPreview, CreditSecondInfo, GoodsChoices } from '~/api/checkout/checkout'
import type { CheaperAskInfo } from '~/api/goods/cheaper'
import type { OrderGoodsLine } from '~/api/orders/orderGoods'
import { page, sheet } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { UserActionScene } from '~/stores/statistics'
import type { ShownGoods } from '~/ui/goods/goodsMarks'

export type Purchase =
  /** Items in the cart, by the ids of their rows. */
  | { kind: 'cart'; ids: string[] }
  /** A single item, at once. */
  | ({ kind: 'buyNow'; buy_count: number; skipsNotices?: boolean } & GoodsChoices)
  /** An item at the lower price that the user has asked for. With `apply_goods_ask`, the seller gets a message, too. */
  | ({ kind: 'cheaper'; price_jp: string; apply_goods_ask: boolean } & GoodsChoices)
  /** Wishes, by their ids. The service reviews them first, and the user pays once it has agreed. */
  | { kind: 'request'; ids: readonly string[] }
  | { kind: 'auction'; bid: AuctionBidRequest; info: AuctionBidInfo; apply_bundle: boolean; vas_options?: object }

/** Shown until the back end has responded. */
export interface GoodsPreview extends Pick<ShownGoods, 'pid' | 'tags' | 'tags_v2'> {
  pname: string
  pimg: string
  shop_name?: string
  spu_str?: string
  price_jp: string
  buy_count: number
}

export interface CheckoutArgs {
  purchase: Purchase
  scene?: UserActionScene
  goodsPreview?: GoodsPreview[]
}

/** Resolves with `true` if the items were sent to the service for review. */
export const openCheckoutPage = userPage<CheckoutArgs, boolean>(() => import('./CheckoutPage'))

/** Explains how much a common purchase with other users saves. */
export const openTogetherPurchasePage = page<{ preview: CheckoutPreview }, boolean>(
  () => import('./together/TogetherPurchasePage'),
)

export interface FragileGoodsRequest {
  goods: OrderGoodsLine[]
  fragileKeys: string[]
  /** Whether the user accepts that fragile items may break. */
  acceptsRisk: boolean
  /** Called as soon as the user ticks or unticks that, so that it counts even if they close the sheet. */
  onAccept: (acceptsRisk: boolean) => void
}
/** Resolves with the keys of the fragile items. */
export const showFragileGoodsSheet = sheet<FragileGoodsRequest, string[]>(() => import('./fragile/FragileGoodsSheet'))

interface CreditSecondRequest {
  info?: CreditSecondInfo
  isOn: boolean
}
/** Explains the robot that buys items, or the coupon for a faster purchase. */
export const showCreditSecondSwitchSheet = sheet<CreditSecondRequest, boolean>(
  () => import('./creditSecond/CreditSecondSwitchSheet'),
)

/** Offers to buy an order at once, with a coupon. */
export const showCreditSecondSheet = sheet<{ info: CreditSecondInfo }, boolean>(() => import('./creditSecond/CreditSecondSheet'))

export const openBidSubmittedPage = userPage(() => import('./BidSubmittedPage'))

export interface GoodsAskFeeRequest {
  ask: CheaperAskInfo
  /** Pays the fee, which also sends the message. */
  pay: () => Promise<void>
  /** Called after the user has topped up. */
  refresh: () => Promise<CheaperAskInfo | undefined>
}
/** Asks the user to pay for a message to the seller. */
export const showGoodsAskFeeSheet = sheet<GoodsAskFeeRequest, boolean>(() => import('./askFee/GoodsAskFeeSheet'))
