import { shippingAddress } from '../account/address'
import { ifSent, jsonToInt, jsonToString, oneOf, orNone, type Reader, type RecordOf, record } from '../client/read'
import { shippingLines } from '../shipping/line'
import { combinableOrders } from './order'

export const mergingReview = { refused: 0, passed: 1 } as const
/** The user must accept the risk for fragile items before merging their orders. */
export const fragileRisk = { toAccept: 1 } as const

/** Amounts are in yen, weights in grams. */
const filledList = record({
  order_list: combinableOrders,
  order_count: jsonToInt,
  /** One of `fragileRisk`. Any other number above 0 only warns the user. */
  has_fragile: jsonToInt,
  pay_amount_jp: jsonToString,
  pay_amount_rmb: jsonToString,
  combine_service_fee_jp: jsonToString,
  large_declare_fee_jp: jsonToInt,
  goods_weight: jsonToString,
  package_weight: jsonToString,
  address: orNone(shippingAddress),
  review: orNone(
    record({
      status: oneOf(mergingReview),
      reason: jsonToString,
      comment: jsonToString,
      tips: jsonToString,
    }),
  ),
  express_list: shippingLines,
})
export type CombineOrderList = RecordOf<typeof filledList>

/** If no order can be merged, the back end may send nothing. */
export const combineOrderList: Reader<CombineOrderList> = (json) => ifSent(filledList)(json) ?? filledList({ order_list: [] })
