import { shippingAddress } from '../account/address'
import { isSet, jsonToInt, jsonToIntOrNone, jsonToString, orNone, type RecordOf, record } from '../road/read'
import { shippingLines } from '../shipping/line'
import { combinableOrders } from './order'

/** The orders that can travel home together, and what that comes to. Amounts are in yen, weights in grams. */
export const combineOrderList = record({
  order_list: combinableOrders,
  order_count: jsonToInt,
  /** Something in them breaks easily. */
  has_fragile: isSet,
  pay_amount_jp: jsonToString,
  pay_amount_rmb: jsonToString,
  combine_service_fee_jp: jsonToString,
  large_declare_fee_jp: jsonToInt,
  goods_weight: jsonToString,
  package_weight: jsonToString,
  address: orNone(shippingAddress),
  /** Whether somebody of the service still looks at it, and what came of that. 0 keeps the orders apart. */
  review: orNone(record({ status: jsonToIntOrNone, reason: jsonToString, comment: jsonToString, tips: jsonToString })),
  express_list: shippingLines,
})
export type CombineOrderList = RecordOf<typeof combineOrderList>
