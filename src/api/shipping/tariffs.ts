import { shippingCharges } from '../orders/chargeRow'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  jsonToStringList,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../road/read'
import { get } from '../road/request'

const filingInfo = orNone(
  record({
    /** By which the customs know the kind of goods. */
    parcel_tax: jsonToString,
    /** 1: as post for one person, 2: as trade. */
    filing_mode: jsonToInt,
    /** The tax is estimated, as the customs haven't decided yet. */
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
  /** What the customs take it for: one thing, or several where a set is declared piece by piece. */
  child_goods_list: orEmpty(listOf(chargeGroup)),
  has_child_goods: jsonToBool,
  filing_info: filingInfo,
})
export type TariffGoods = RecordOf<typeof tariffGoods>

/** What the customs take for the goods of some orders, which are taken for one parcel. Their numbers come in JSON. */
export const expressGetParcelTaxFeeJp = get<{ order_sns: string; express_type?: string; reinforce_type?: string }, TariffGoods[]>(
  '/Express/getParcelTaxFeeJp',
  requiredList(listOf(tariffGoods)),
)

/** What they would take for one piece of a goods. */
export const goodsGetGoodsParcelTax = get<{ pid: string; filing_mode: number }, TariffGoods>(
  '/Goods/getGoodsParcelTax',
  required(tariffGoods),
)
