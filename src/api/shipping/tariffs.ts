import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  jsonToStringList,
  listOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get } from '../client/request'
import { shippingCharges } from '../orders/chargeRow'
import { type FilingMode, filingModes } from './codes'

const filingInfo = orNone(
  record({
    /** Customs' code for this kind of item. */
    parcel_tax: jsonToString,
    filing_mode: oneOf(filingModes),
    /** Whether the duty is an estimate, since customs haven't decided yet. */
    estimate: jsonToFlag,
    estimate_tips_rich: jsonToString,
  }),
)

const chargeGroup = record({ tips: jsonToString, filing_info: filingInfo, charge_details: shippingCharges })
export type TariffGroup = RecordOf<typeof chargeGroup>

export const tariffGoods = record({
  pname: jsonToString,
  pimg: jsonToString,
  price_jp: jsonToString,
  buy_count: jsonToInt,
  tags: jsonToStringList,
  /** What is taxed: the item itself, or each piece of a set. */
  child_goods_list: orEmpty(listOf(chargeGroup)),
  has_child_goods: jsonToBool,
  filing_info: filingInfo,
})
export type TariffGoods = RecordOf<typeof tariffGoods>

/** Duty on the items of some orders, as if they were shipped in one parcel. */
export const expressGetParcelTaxFeeJp = get<
  { order_sns: string[]; express_type?: string; reinforce_type?: string },
  TariffGoods[]
>('/Express/getParcelTaxFeeJp', requiredList(listOf(tariffGoods)))

/** Duty on one piece of an item. */
export const goodsGetGoodsParcelTax = get<{ pid: string; filing_mode: FilingMode }, TariffGoods>(
  '/Goods/getGoodsParcelTax',
  required(tariffGoods),
)
