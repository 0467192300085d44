import { publishing, publishingToOtherWindows } from '../client/changes'
import {
  type CodeIn,
  isSet,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  jsonToStringList,
  jsonToStringMap,
  listOf,
  listOrMembersOf,
  nonEmpty,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { omitUndefined, type Params, postQuietly } from '../client/request'
import { chargeRows } from '../orders/chargeRow'
import { orderGoodsLines } from '../orders/orderGoods'
import { balanceDeduction, paymentMethodOptions } from '../payment/pay'
import { couponOffer, userCoupon } from '../rewards/userCoupon'
import { eachKind } from './serviceKinds'

/** Fees with and without a common purchase, in yen. A missing figure is unknown, not 0. */
const togetherFees = record({
  org_shipping_fee_jp: jsonToIntOrNone,
  org_trafficker_fee_jp: jsonToIntOrNone,
  together_trafficker_fee_jp: jsonToIntOrNone,
  together_shipping_fee_jp: jsonToIntOrNone,
  /** Number of items that can take part, and of orders in the batch. */
  together_cnt: jsonToIntOrNone,
  together_order_cnt: jsonToIntOrNone,
  together_diff_fee_jp: jsonToIntOrNone,
  together_shipping_diff_fee_jp: jsonToInt,
})
export type TogetherFees = RecordOf<typeof togetherFees>

const checkoutDetail = record({
  /** The total to pay, in yuan and in yen. */
  pay_amount: jsonToString,
  pay_amount_jp: nonEmpty(jsonToString),
  exchange_rate: jsonToString,
  /** Pieces in all. */
  goods_count: jsonToInt,
  together_show: isSet,
  together_detail: orNone(togetherFees),
  user_balance_info: orNone(balanceDeduction),
})

const notice = record({ title: jsonToString, msg: jsonToStringList })

/** Offers to buy the items sooner: by the buying robot, or with a coupon for priority. */
export const creditSecondInfo = record({
  show_entry: jsonToBool,
  can_auto_purchase: jsonToBool,
  /** Whether the user can use the coupon. If not, the buying robot is offered. */
  can_use: jsonToBool,
  reasons: orEmpty(listOrMembersOf(record({ reason_msg: jsonToString }))),
  coupon: orNone(record({ count: jsonToInt })),
  credit_second_tips: jsonToString,
  /** Statements that the user must tick before the items are bought sooner. */
  confirm_items: orEmpty(listOrMembersOf(record({ text: jsonToString, key: jsonToString, required: jsonToBool }))),
  notice: orNone(notice),
  auto_purchase_info: orNone(record({ notice: orNone(notice), confirm: orNone(notice) })),
})
export type CreditSecondInfo = RecordOf<typeof creditSecondInfo>

/** What the service does if some items are sold out. */
export const whenMissing = { refundAll: '1', buyRest: '2' } as const

const previewFields = record({
  detail: required(checkoutDetail),
  shop_list: orEmpty(listOf(record({ id: jsonToString, site_id: jsonToString, name: jsonToString }))),
  goods_list: nonEmpty(orderGoodsLines),
  pay_type_list: paymentMethodOptions,
  coupon_info: orNone(couponOffer),
  /** What the service can do if some items of a shop are sold out, by key. */
  out_of_stock_handling_method: jsonToStringMap,
  out_of_stock_handling_map: orEmpty(listOf(record({ k: jsonToString, v: jsonToString }))),
  user_profile: orNone(
    record({
      /** Above 0: the user has ordered before, so the notices of the checkout may be ticked by default. */
      is_order_meet: jsonToInt,
      coupon_info: orNone(userCoupon),
      /** Seconds left to use the coupon for new users. */
      new_user_deadline: jsonToInt,
    }),
  ),
  charge_details: chargeRows,
  /** Whether the checkout must ask for the buyer's name and identity number. */
  need_verify: jsonToFlag,
  use_coupon_tips: jsonToString,
  note_config: orNone(record({ enable: jsonToBool, disable_text: jsonToString })),
  credit_second_info: orNone(creditSecondInfo),
  fragile_preview: orNone(record({ has_wait_fragile: jsonToBool })),
})

/** Fails without a total or items, so that the user can't order from an incomplete preview. */
const checkoutPreview = (json: unknown) => {
  const { out_of_stock_handling_map: list, ...preview } = previewFields(json)
  if (!preview.out_of_stock_handling_method.size) preview.out_of_stock_handling_method = new Map(list.map(({ k, v }) => [k, v]))
  return preview
}
export type CheckoutPreview = ReturnType<typeof checkoutPreview>

/** For bids and applications, which allow any remark. Their coupons are never explained. */
export const previewWithRemark = (json: unknown): CheckoutPreview => ({
  ...checkoutPreview(json),
  use_coupon_tips: '',
  note_config: undefined,
})

/** Orders from the cart are sent without an identity, so it isn't asked for either. */
const cartPreview = (json: unknown): CheckoutPreview => ({ ...checkoutPreview(json), need_verify: false })

const submittedOrder = record({ order_sn: nonEmpty(jsonToString), id: jsonToString })
export type SubmittedOrder = RecordOf<typeof submittedOrder>

export const postWithSource = <RequestParams extends Params, T>(path: string, read: Reader<T>) => {
  const send = postQuietly<RequestParams, T>(path, read)
  return (params: RequestParams, pay_src?: string) => send(omitUndefined(params), pay_src === undefined ? {} : { pay_src })
}

export type PreviewChoices = {
  /** The payment method. Empty until the user has chosen one. */
  pay_id: string
  /** Where the goods go. Empty unless the user bids in an auction. */
  address: object | ''
  user_coupon_id?: string
  use_coupon: boolean
  use_balance_deduct: boolean
}

export type GoodsChoices = {
  pid: string
  /** The chosen size, colour and so on. */
  user_options?: object
  /** The code of the chosen service for each of `serviceKinds`. */
  vas_options?: object
}

export const cheaperTypes = { ask: '1', order: '2' } as const
export type CheaperType = CodeIn<typeof cheaperTypes>

type CheaperPrice = {
  price_jp: string
  cheaper_type: CheaperType
  /** Also sends the seller a message about the price. */
  apply_goods_ask: boolean
}

/** `ids`: numbers of cart entries, in JSON. A list would put them in quotes. */
export const orderOrderCheck = postWithSource<PreviewChoices & { ids: string; purchase_together: boolean }, CheckoutPreview>(
  '/Order/orderCheck',
  cartPreview,
)
export const orderBuyNowPreview = postWithSource<
  PreviewChoices & GoodsChoices & { buy_count: number; purchase_together: boolean },
  CheckoutPreview
>('/Order/buyNowPreview', checkoutPreview)
export const orderCheapPreview = postWithSource<
  PreviewChoices & GoodsChoices & CheaperPrice & { purchase_together: boolean },
  CheckoutPreview
>('/Order/cheapPreview', checkoutPreview)
export const auctionAuctionPreview = postWithSource<
  PreviewChoices & GoodsChoices & { bid_uniq_key: string; apply_bundle: boolean },
  CheckoutPreview
>('/Auction/auctionPreview', previewWithRemark)

type Submission = {
  request_id?: string
  pay_id?: string
  user_address_id?: string
  user_coupon_id?: string
  use_coupon: boolean
  use_balance_deduct?: boolean
  purchase_together: boolean
  /** What the service does if some items are sold out: a key of `out_of_stock_handling_method`, such as one of `whenMissing`. */
  out_of_stock_handle?: string
  user_note: string
  /** Remarks for the service, chosen from a list. */
  user_note_tags: string[]
  /** Keys of fragile items. */
  fragile_pids: string[]
  fragile_risk_confirmed?: 1
  use_auto_purchase?: boolean
  use_credit_second?: boolean | 1
  /** Whether to file the parcel with customs in advance. */
  is_choose_cc_filing: boolean
}

export type OrderForm = Omit<GoodsSubmission, 'pid' | 'user_options'>

type GoodsSubmission = Submission &
  GoodsChoices & {
    /** `consignee`, `mobile`, `address` and the names of the region. An auction sends the whole record. */
    address: object
    /** `idcard_name` and `idcard_num`, if the preview's `need_verify` is set. */
    verify?: object
  }

const submission = <RequestParams extends Params>(path: string, type: 'order' | 'auction' = 'order') =>
  publishing(type, postWithSource<RequestParams, SubmittedOrder | undefined>(path, orNone(submittedOrder)))

/** Orders the ticked items of the cart. */
export const orderOrderPay = publishingToOtherWindows('cart', submission<Submission & { ids: string }>('/Order/orderPay'))
export const orderBuyNow = submission<GoodsSubmission & { ids: string[]; buy_count: number }>('/Order/buyNow')
export const orderCheaper = submission<GoodsSubmission & CheaperPrice & { buy_count: number }>('/Order/cheaper')
export const auctionAuctionBid = submission<GoodsSubmission & { bid_uniq_key: string; apply_bundle: boolean }>(
  '/Auction/auctionBid',
  'auction',
)

type RecheckedGoods = {
  scene: 'cart' | 'buy_now' | 'auction'
  fragile_risk_confirmed: boolean
  ids?: string
  pid?: string
  buy_count?: number
  user_options?: object | ''
  purchase_together?: boolean
}
/** Asks again how the items can be bought sooner, after the user has marked some as fragile. */
export const orderRecheckCreditSecond = postWithSource<RecheckedGoods, CreditSecondInfo | undefined>(
  '/Order/recheckCreditSecond',
  orNone(creditSecondInfo),
)

const recommendedServices = record({
  total_discount_jp: jsonToInt,
  total_original_price_jp: jsonToInt,
  goods_list: orEmpty(listOrMembersOf(record({ pid: jsonToString, ...eachKind(() => jsonToInt) }))),
})
export type RecommendedServices = RecordOf<typeof recommendedServices>

export const valueAddServiceGetRecommendValueAddServiceByGoodsList = postQuietly<
  { goods_list: { pid: string; service_type: number }[]; apply_bundle: boolean },
  RecommendedServices | undefined
>('/ValueAddService/getRecommendValueAddServiceByGoodsList', orNone(recommendedServices))
