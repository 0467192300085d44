import { shippingAddress } from '../account/address'
import {
  ifSent,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  jsonToStringOrEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'
import { shippingLines } from '../shipping/line'
import { combinableOrders } from './order'

/** The orders that can travel home together, and what that comes to. Amounts are in yen, weights in grams. */
const filledList = record({
  order_list: combinableOrders,
  order_count: jsonToInt,
  /**
   * Whether any of the orders holds fragile goods. At 1 the user has to accept the risk before he can merge the orders; any other
   * number above 0 only warns him.
   */
  has_fragile: jsonToInt,
  pay_amount_jp: jsonToString,
  pay_amount_rmb: jsonToString,
  combine_service_fee_jp: jsonToString,
  large_declare_fee_jp: jsonToInt,
  goods_weight: jsonToString,
  package_weight: jsonToString,
  address: orNone(shippingAddress),
  /** Whether the service has checked that the orders may be merged, and what it decided. While `status` is 0 they can't be merged. */
  review: orNone(
    record({ status: jsonToIntOrNone, reason: jsonToStringOrEmpty, comment: jsonToStringOrEmpty, tips: jsonToStringOrEmpty }),
  ),
  express_list: shippingLines,
})
export type CombineOrderList = RecordOf<typeof filledList>

/** Where no order can be merged, the back end may send nothing at all. */
export const combineOrderList: Reader<CombineOrderList> = (json) => ifSent(filledList)(json) ?? filledList({ order_list: [] })
