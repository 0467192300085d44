import {
  defaultsUnlessSent,
  ifSent,
  jsonToInt,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { get, orFail } from '../client/request'
import { changesOrderOnce } from '../orders/operations'
import { orderGoodsList } from '../orders/orderGoods'

/** Asks the service to find out how much duty was paid for an order. */
export const expressApplyTaxCertificate = changesOrderOnce(
  '/Express/applyTaxCertificate',
  ({ tax_certificate_info: info }) => Boolean(info?.status_desc || info?.certificate.length),
  get,
)

const customsReport = record({
  /** A row without a title is a dividing line. */
  list: listOf(record({ title: jsonToString, value: jsonToString })),
  /** Duty on the parcel, in yen. */
  parcel_tax_fee_jp: jsonToString,
  order_goods_list: orderGoodsList,
})
export type CustomsReport = RecordOf<typeof customsReport>
export const expressGetCustomsReport = orFail(
  '还没有报关单',
  get<{ order_sn: string }, CustomsReport | undefined>('/Express/getCustomsReport', ifSent(customsReport)),
)

/** Texts are ready to be shown. */
const taxLine = record({
  total_declare_price_jp: jsonToString,
  total_declare_tax_jp: jsonToString,
  origin_tax_rate: jsonToString,
  total_pay_tax_jp: jsonToString,
  decr_parcel_tax_fee_jp: jsonToString,
  actual_tax_rate: jsonToString,
})
export type TaxLine = RecordOf<typeof taxLine>

const taxPort = record({ port_text: jsonToString, total_order_cnt: jsonToString, avg_usage_days: jsonToString })
export type TaxPort = RecordOf<typeof taxPort>

const taxRecords = record({
  first_xlq_time: jsonToString,
  max_parcel_tax_fee: jsonToString,
  min_usage_days: jsonToString,
  filing_passed_cnt: jsonToInt,
})
export type TaxRecords = RecordOf<typeof taxRecords>

/** Amounts are in yen. */
export const taxStatistics = record({
  total_declare_count: jsonToInt,
  total_declare_price_jp: jsonToInt,
  total_pay_tax_jp: jsonToInt,
  decr_parcel_tax_fee_jp: jsonToInt,
  decr_parcel_tax_fee_rmb: jsonToString,
  /** Rank among all users by savings. 1 has saved most. */
  user_rank: jsonToInt,
  total_user_cnt: jsonToInt,
  xlq_stat_info: orNone(taxLine),
  book_stat_info: orNone(taxLine),
  max_items: orNone(taxRecords),
  port_list: orEmpty(listOf(taxPort)),
  computing_time: jsonToString,
})
export type TaxStatistics = RecordOf<typeof taxStatistics>
/** `date`: a year, or "all". */
export const expressGetExpressStatInfo = get<{ date: string }, TaxStatistics>(
  '/Express/getExpressStatInfo',
  defaultsUnlessSent(taxStatistics),
)
