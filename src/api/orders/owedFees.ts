import { defaultsUnlessSent, jsonToString, listOf, type RecordOf, record } from '../client/read'
import { get } from '../client/request'

const owedFee = record({
  fee_jp: jsonToString,
  order_sn: jsonToString,
  fee_type_desc: jsonToString,
  order_status_desc: jsonToString,
})
/** A cost that was higher than the amount that the user had paid. They pay the difference with the freight. */
export type OwedFee = RecordOf<typeof owedFee>

const owedFees = defaultsUnlessSent(record({ list: listOf(owedFee) }))
export type OwedFees = RecordOf<typeof owedFees>

/** Fees that the user still owes for an order's freight within Japan. */
export const expressGetExpressDiffPriceDetail = get<{ order_sn: string }, OwedFees>(
  '/Express/getExpressDiffPriceDetail',
  owedFees,
)

/** Fees that the user still owes for earlier parcels, and pays together with this one. */
export const expressGetExpressAdditionalFeeList = get<{ parcel_sn: string }, OwedFees>(
  '/Express/getExpressAdditionalFeeList',
  owedFees,
)
