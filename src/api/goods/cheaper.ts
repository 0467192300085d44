import type { CheaperType } from '../checkout/checkout'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  listOrMembersOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get } from '../client/request'

/** A paid message to the seller that goes along with an offer. */
const cheaperAskInfo = record({
  can_send_ask: jsonToFlag,
  price_jp: jsonToString,
  /** In both texts, "[FEE_JP]" is replaced by the offered price. */
  detail: orNone(record({ title: jsonToString, content: jsonToString, content_zh: jsonToString })),
  user_balance_info: orNone(record({ id: jsonToString, total_amount: jsonToString })),
  pay_info: orNone(record({ exchange_rate: jsonToString, price_rmb: jsonToString })),
})
export type CheaperAskInfo = RecordOf<typeof cheaperAskInfo>

export const cheaperRequestInfo = required(
  record({
    rate_list: orEmpty(listOrMembersOf(record({ title: jsonToString, price_jp: jsonToString }))),
    min_price_jp: jsonToString,
    max_price_jp: jsonToString,
    desire_text: jsonToString,
    desire_tips_text: jsonToString,
    user_can_cheap: jsonToBool,
    reason: jsonToString,
    /** How often the user may still ask today. */
    remaining_cheaper_times: jsonToString,
    /** The price that the user asked for last time. */
    cheapened_price_jp: jsonToString,
    help_action: jsonToString,
    threshold_price_jp: jsonToInt,
    goods_ask_info: orNone(cheaperAskInfo),
  }),
)
export type CheaperRequestInfo = RecordOf<typeof cheaperRequestInfo>

export const goodsGetGoodsCheaperInfo = get<{ pid: string }, CheaperRequestInfo>('/Goods/getGoodsCheaperInfo', cheaperRequestInfo)
export const orderCheckCheap = get<{ price_jp: string; cheaper_type: CheaperType; pid: string }, boolean>(
  '/Order/checkCheap',
  jsonToBool,
)
