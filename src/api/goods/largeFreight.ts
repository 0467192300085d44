import { ifSent, jsonToString, record } from '../client/read'
import { get } from '../client/request'

type LargeFreightQuery = {
  order_sn: string
  /** Always empty, since the estimate counts only the parcel's weight and not a certain goods. */
  pid: ''
  /** The city that the parcel goes to, where the order doesn't name one. */
  city_code: string
  city_name: string
  /** In kilograms, as the user typed them: the parcel's weight, and the weight that its size counts as. */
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
  jsonToString,
)
