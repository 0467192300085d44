import { defaultsUnlessSent, jsonToString, listOf, type RecordOf, record } from '../client/read'
import { get } from '../client/request'

const owedFee = record({
  /** The amount that is owed, in yen. */
  fee_jp: jsonToString,
  order_sn: jsonToString,
  fee_type_desc: jsonToString,
  order_status_desc: jsonToString,
})
/** A cost that turned out higher than what the user has paid. The user pays the difference together with the freight. */
export type OwedFee = RecordOf<typeof owedFee>

const owedFees = defaultsUnlessSent(record({ list: listOf(owedFee) }))
export type OwedFees = RecordOf<typeof owedFees>

/** What the user still owes for the freight of an order within Japan. */
export const expressGetExpressDiffPriceDetail = get<{ order_sn: string }, OwedFees>(
  '/Express/getExpressDiffPriceDetail',
  owedFees,
)

/** What the user still owes for earlier parcels, and pays together with this one. */
export const expressGetExpressAdditionalFeeList = get<{ parcel_sn: string }, OwedFees>(
  '/Express/getExpressAdditionalFeeList',
  owedFees,
)
