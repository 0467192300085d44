import {
  isSet,
  jsonToBool,
  jsonToDoubleOrNone,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToPictures,
  jsonToString,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'

const bufferMaterial = record({
  code: jsonToString,
  name: jsonToString,
  desc: jsonToString,
  desc_gray: jsonToString,
  icon: jsonToString,
  example: orNone(record({ image: jsonToString, video: jsonToString, action: jsonToString })),
  /** "qty": the price is per piece. */
  pricing: oneOf(['qty']),
  price_text: jsonToString,
  unit_price_jp: jsonToInt,
  min_qty: jsonToInt,
  qty: jsonToInt,
  readonly: jsonToBool,
})
export type BufferMaterial = RecordOf<typeof bufferMaterial>
export const bufferMaterials = listOrMembersOf(bufferMaterial)

/** Reads an amount of yen without its fractions. The back end sends them for duty, although they are never charged. */
const wholeYen: Reader<number | undefined> = (json) => {
  const yen = jsonToDoubleOrNone(json)
  return yen && Math.trunc(yen)
}

/** Amounts are in yen. Missing ones weren't part of the bill. */
export const parcelInfo = record({
  parcel_sn: jsonToString,
  express_type: jsonToString,
  pay_time: jsonToString,
  exchange_rate: jsonToString,
  /** Weight of the parcel in grams: as paid, and as it left the warehouse. */
  goods_weight: jsonToString,
  outgoing_weight: jsonToString,
  outgoing_img: jsonToString,
  outgoing_image_service: orNone(record({ applied: jsonToFlag, is_gifted: jsonToFlag, price_jp: jsonToString })),
  /** Refund in yuan, because the parcel weighed less than the user had paid for. */
  weight_diff_refund_amount: jsonToString,
  shipping_fee_jp: jsonToString,
  /** Paid freight, in yuan. */
  pay_shipping_fee: jsonToString,
  discount_shipping_fee_jp: jsonToString,
  /** 0: the parcel isn't insured. Missing: it can't be. */
  insure_fee_jp: jsonToIntOrNone,
  insure_amount_jp: jsonToIntOrNone,
  reinforce_service_fee_jp: jsonToString,
  buffer_material_service_fee_jp: jsonToInt,
  climbing_fee_jp: jsonToString,
  large_declare_fee_jp: jsonToInt,
  parcel_tax_fee_jp: wholeYen,
  show_tariff_detail: isSet,
  superior_tax_fee_jp: wholeYen,
  is_superior_tax: jsonToFlag,
  express_diff_price_jp: jsonToString,
  additional_fee_jp: jsonToString,
  discard_service_fee_jp: jsonToString,
  fuel_surcharge_fee_jp: jsonToString,
  allocated_price_jp: jsonToString,
  score: jsonToString,
  score_deduct_jp: jsonToString,
  coupon_deduct_jp: jsonToString,
  balance_deduct_jp: jsonToString,
  ext_data: orNone(record({ buffer_material_selected: orEmpty(bufferMaterials) })),
})
export type ParcelInfo = RecordOf<typeof parcelInfo>

/** Latest first. */
export const expressInfo = record({
  express_list: orEmpty(listOf(record({ info: jsonToString, time: jsonToString }))),
  icon: jsonToString,
  express_name: jsonToString,
  express_id: jsonToString,
  status: jsonToString,
})
export type ExpressInfo = RecordOf<typeof expressInfo>

/** Freight that the warehouse had to pay when the items arrived, with photos of the waybills. */
export const expressDiffPriceInfo = record({ list: orEmpty(listOrMembersOf(record({ cod_waybill_images: jsonToPictures }))) })
