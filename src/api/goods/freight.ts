import {
  defaultsUnlessSent,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOrMembersOf,
  oneOf,
  type RecordOf,
  record,
} from '../client/read'
import { get } from '../client/request'
import { orderTypes } from '../orders/status'

const freightOrder = record({
  site_id: jsonToString,
  pimg: jsonToString,
  pname: jsonToString,
  /** In-app links to the item, and to the buyer's post about it. */
  goods_action: jsonToString,
  share_action: jsonToString,
  /** `withChildren`: the item was shipped in one parcel with those of other orders. */
  order_type: oneOf(orderTypes),
  /** This item's share of the parcel's freight, in yen. */
  order_shipping_fee_jp: jsonToInt,
  /** Weight of the item, and of the whole parcel, in grams. */
  order_weight: jsonToIntOrNone,
  total_order_weight: jsonToIntOrNone,
  shipping_way: jsonToString,
  use_logistics_day: jsonToIntOrNone,
})
export type FreightOrder = RecordOf<typeof freightOrder>

const freightEstimate = defaultsUnlessSent(
  record({
    items: listOrMembersOf(freightOrder),
    single_order_count: jsonToInt,
    merge_order_count: jsonToInt,
    total: jsonToInt,
  }),
)
export type FreightEstimate = RecordOf<typeof freightEstimate>

/** What others paid to ship similar items. With `ai_fast_filter`, only very similar ones count. */
export const orderGetShippingEstimateV2 = get<{ pid: string; ai_fast_filter: 0 | 1 }, FreightEstimate>(
  '/Order/getShippingEstimateV2',
  freightEstimate,
)
