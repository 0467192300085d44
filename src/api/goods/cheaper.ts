import { orderCheaper } from '../checkout/checkout'
import { post } from '../client/changes'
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
import { get, noContent } from '../client/request'

/** A message to the seller that goes along with an offer. It costs something. */
const cheaperAskInfo = record({
  can_send_ask: jsonToFlag,
  price_jp: jsonToString,
  /** "[FEE_JP]" in the Chinese and the Japanese text stands for the offered price. */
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
    /** Why the user can't ask for a lower price. */
    reason: jsonToString,
    /** How often the user may still ask today. */
    remaining_cheaper_times: jsonToString,
    /** The price that the user asked for the last time. */
    cheapened_price_jp: jsonToString,
    help_action: jsonToString,
    threshold_price_jp: jsonToInt,
    goods_ask_info: orNone(cheaperAskInfo),
  }),
)
export type CheaperRequestInfo = RecordOf<typeof cheaperRequestInfo>

/** How low a seller may be asked to go. */
export const goodsGetGoodsCheaperInfo = get<{ pid: string }, CheaperRequestInfo>('/Goods/getGoodsCheaperInfo', cheaperRequestInfo)
/** Whether the user may make this offer. `cheaper_type` "1" only asks the seller for the price, "2" buys the goods at it. */
export const orderCheckCheap = get<{ price_jp: string; cheaper_type: '1' | '2'; pid: string }, boolean>(
  '/Order/checkCheap',
  jsonToBool,
)

type Offer = { pid: string; price_jp: string }
/** Asks the seller for a lower price, without buying the goods. */
export const askForCheaperPrice = (offer: Offer, pay_src?: string) =>
  orderCheaper(
    {
      ...offer,
      cheaper_type: '1',
      apply_goods_ask: false,
      buy_count: 1,
      user_address_id: '',
      address: '{}',
      use_coupon: false,
      user_note: '',
      user_note_tags: '[]',
      fragile_pids: '[]',
      is_choose_cc_filing: false,
      purchase_together: false,
    },
    pay_src,
  )

const sendMessage = post<Offer & { cheaper_type: 1; apply_goods_ask: 1 }, void>('/Order/cheaper', noContent, 'message')
/** Asks for the price in a message to the seller, which the balance pays. */
export const askInMessage = (offer: Offer) => sendMessage({ ...offer, cheaper_type: 1, apply_goods_ask: 1 })
