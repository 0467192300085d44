import { ifSent, jsonToString, jsonToStringOrNone, record } from '../road/read'
import { get } from '../road/request'

const weightText = (json: unknown) => jsonToStringOrNone(json) ?? ''

type LargeFreightQuery = {
  order_sn: string
  /** Stays empty: the weight alone counts. */
  pid: ''
  /** Where it goes, unless the order says so. */
  city_code: string
  city_name: string
  /** In kilograms, as typed: what it weighs, and what its size counts as. */
  weight: string
  volume: string
}
/** What the line for large parcels takes, in yen. Nothing where that can't be told. */
export const orderEstimateLargeGoodsShippingFee = get<LargeFreightQuery, { price_jp: string } | undefined>(
  '/Order/estimateLargeGoodsShippingFee',
  ifSent(record({ price_jp: jsonToString })),
)

/** What a parcel of this size counts as, in kilograms. The sides are in centimetres, as typed. */
export const orderEstimateLargeGoodsVolWeight = get<Record<'length' | 'width' | 'height', string>, string>(
  '/Order/estimateLargeGoodsVolWeight',
  weightText,
)
