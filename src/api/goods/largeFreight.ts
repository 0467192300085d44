import { ifSent, jsonToString, record } from '../client/read'
import { get } from '../client/request'

type LargeFreightQuery = {
  order_sn: string
  /** Always empty, since only the parcel's weight counts, not a certain item. */
  pid: ''
  /** The city that the parcel goes to, if the order doesn't name one. */
  city_code: string
  city_name: string
  /** In kilograms, as the user typed them: the parcel's weight and its volumetric weight. */
  weight: string
  volume: string
}
/** Price of the shipping method for large parcels, in yen. Undefined if unknown. */
export const orderEstimateLargeGoodsShippingFee = get<LargeFreightQuery, { price_jp: string } | undefined>(
  '/Order/estimateLargeGoodsShippingFee',
  ifSent(record({ price_jp: jsonToString })),
)

/** Volumetric weight of a parcel in kilograms. The sides are in centimetres, as typed. */
export const orderEstimateLargeGoodsVolWeight = get<Record<'length' | 'width' | 'height', string>, string>(
  '/Order/estimateLargeGoodsVolWeight',
  jsonToString,
)
