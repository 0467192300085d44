import { defaultsUnlessSent, jsonToString, listOf, type RecordOf, record } from '../road/read'
import { get } from '../road/request'

const owedFee = record({
  /** In yen. */
  fee_jp: jsonToString,
  order_sn: jsonToString,
  fee_type_desc: jsonToString,
  order_status_desc: jsonToString,
})
/** What turned out to cost more than was paid. It is paid with a way home. */
export type OwedFee = RecordOf<typeof owedFee>

const owedFees = defaultsUnlessSent(record({ list: listOf(owedFee) }))
export type OwedFees = RecordOf<typeof owedFees>

/** For the way of an order through Japan. */
export const expressGetExpressDiffPriceDetail = get<{ order_sn: string }, OwedFees>(
  '/Express/getExpressDiffPriceDetail',
  owedFees,
)

/** For orders that left before, to be paid with this parcel. */
export const expressGetExpressAdditionalFeeList = get<{ parcel_sn: string }, OwedFees>(
  '/Express/getExpressAdditionalFeeList',
  owedFees,
)
