import { publishingOrder, retryIfLost, unlessDone } from '../client/changes'
import {
  jsonToDouble,
  jsonToInt,
  jsonToString,
  jsonToStringList,
  listOf,
  oneOf,
  orNone,
  type RecordOf,
  record,
  requiredOrEmpty,
} from '../client/read'
import { ApiError, get, type Params, postQuietly } from '../client/request'
import { type FilingStatus, filingStatus } from './codes'

const filingInfo = record({
  price_jp: jsonToString,
  parcel_tax: jsonToString,
  /** 0.13 means 13 %. */
  parcel_tax_rate: jsonToDouble,
  parcel_tax_fee_jp: jsonToString,
  buy_count: jsonToString,
  category: jsonToString,
  /** Above 0: customs haven't decided yet, so the usual duty for such items is shown. */
  estimate: jsonToInt,
  /** The name under which the item is declared. */
  pname: jsonToString,
})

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

export const expressGetUserApplyFilingDetail = get<{ order_sn: string; express_type?: string }, FilingDetail>(
  '/Express/getUserApplyFilingDetail',
  requiredOrEmpty(filingDetail),
)

/**
 * Refusal: the items are already filed, or in review. Another window may have applied, or a request whose response was lost, so
 * this is no failure.
 */
export const nothingToFile = 4601

/** The back end also refuses with a plain `false`. */
function filingOperation<RequestParams extends Params>(path: string) {
  const send = postQuietly<Params, boolean>(path, (json) => json !== false)
  const refuse = (isTaken: boolean) => {
    if (!isTaken) throw new ApiError('申请未提交，请稍后重试', 0)
  }
  return publishingOrder<RequestParams, void>(
    retryIfLost((params: Params) => send(params).then(refuse, unlessDone(nothingToFile))),
  )
}

/** `filing_list`: the items, each with the user's own name for it. */
export const expressUserApplyFilingInfo = filingOperation<{
  filing_list: { pid: string; advice_name?: string; advice_model?: string }[]
  express_type: string
}>('/Express/userApplyFilingInfo')
/** Describes an item more exactly after its filing was refused: by its name and its model. */
export const expressUserEditFilingInfo = filingOperation<{ order_goods_id: string; brand: string; spu: string }>(
  '/Express/userEditFilingInfo',
)
