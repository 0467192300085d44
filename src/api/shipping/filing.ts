import { publishingOrder, retryIfLost, unlessDone } from '../client/changes'
import {
  jsonToDouble,
  jsonToInt,
  jsonToIntOrZero,
  jsonToString,
  jsonToStringList,
  jsonToStringOrEmpty,
  listOf,
  oneOf,
  orNone,
  type RecordOf,
  record,
  requiredOrEmpty,
} from '../client/read'
import { ApiError, get, type Params, postQuietly } from '../client/request'
import { type FilingStatus, filingStatus } from './codes'

/** What customs take for an item, as far as that is known. */
const filingInfo = record({
  /** The price of the goods, in yen. */
  price_jp: jsonToString,
  parcel_tax: jsonToString,
  /** The rate of the tax: 0.13 means 13 %. */
  parcel_tax_rate: jsonToDouble,
  parcel_tax_fee_jp: jsonToString,
  buy_count: jsonToString,
  category: jsonToString,
  /** Above 0 where customs haven't decided, and the tax is that of most goods of this kind. */
  estimate: jsonToIntOrZero,
  /** The name under which the item is declared. */
  pname: jsonToStringOrEmpty,
})

/** Whether the user can apply for a filing in this state: there is none, or customs have refused it. */
export const canBeFiled = (status?: FilingStatus) => status === filingStatus.none || status === filingStatus.refused

export const filedGoods = record({
  pid: jsonToString,
  site_id: jsonToString,
  pname: jsonToString,
  pimg: jsonToString,
  tags: jsonToStringList,
  price_jp: jsonToInt,
  buy_count: jsonToInt,
  filing_status: oneOf(filingStatus, filingStatus.none),
  filing_info: orNone(filingInfo),
})
export type FiledGoods = RecordOf<typeof filedGoods>

const filingDetail = record({ passed_goods_list: listOf(filedGoods), wait_goods_list: listOf(filedGoods) })
type FilingDetail = RecordOf<typeof filingDetail>

/** Reads how far the filing of an order's goods is. */
export const expressGetUserApplyFilingDetail = get<{ order_sn: string; express_type?: string }, FilingDetail>(
  '/Express/getUserApplyFilingDetail',
  requiredOrEmpty(filingDetail),
)

/**
 * Refuses to file goods that are filed already, or wait for customs' answer. Another window may have asked for it, or a request whose
 * answer was lost, so this is no failure.
 */
export const nothingToFile = 4601

/** Asks customs about goods. The back end says no with a plain `false`, too. */
function files<Asked extends Params>(path: string) {
  const send = postQuietly<Params, boolean>(path, (json) => json !== false)
  const refuse = (isTaken: boolean) => {
    if (!isTaken) throw new ApiError('申请未提交，请稍后重试', 0)
  }
  return publishingOrder<Asked, void>(retryIfLost((asked: Params) => send(asked).then(refuse, unlessDone(nothingToFile))))
}

/** Has goods filed for a line. `filing_list` names them, in JSON, each with what the user would call it. */
export const expressUserApplyFilingInfo = files<{ filing_list: string; express_type: string }>('/Express/userApplyFilingInfo')
/** Says more exactly what an item is after its filing was refused: its name, and its model. */
export const expressUserEditFilingInfo = files<{ order_goods_id: string; brand: string; spu: string }>(
  '/Express/userEditFilingInfo',
)
