import { orderCheaper } from './checkout'
import { jsonToBool, jsonToInt, jsonToString, listOf, orNone, type RecordOf, record } from './read'
import { get } from './request'

/** A message to the seller, which costs a fee. */
const goodsAsk = record({
  /** 1 where it can be sent. */
  can_send_ask: jsonToInt,
  /** The fee, in yen. */
  price_jp: jsonToString,
  /** What it says, in Japanese and in Chinese; "[FEE_JP]" stands for the price. */
  detail: orNone(record({ title: jsonToString, content: jsonToString, content_zh: jsonToString })),
  user_balance_info: orNone(record({ id: jsonToString, total_amount: jsonToString })),
  pay_info: orNone(record({ exchange_rate: jsonToString, price_rmb: jsonToString })),
})
export type GoodsAsk = RecordOf<typeof goodsAsk>

const cheaperRequestInfo = record({
  /** Proposals, each with its price. */
  rate_list: listOf(record({ title: jsonToString, price_jp: jsonToString })),
  min_price_jp: jsonToString,
  max_price_jp: jsonToString,
  desire_text: jsonToString,
  desire_tips_text: jsonToString,
  user_can_cheap: jsonToBool,
  /** Why nobody can ask now. */
  reason: jsonToString,
  remaining_cheaper_times: jsonToString,
  cheapened_price_jp: jsonToString,
  site_id: jsonToString,
  help_action: jsonToString,
  threshold_price_jp: jsonToInt,
  goods_ask_info: orNone(goodsAsk),
})
export type CheaperRequestInfo = RecordOf<typeof cheaperRequestInfo>

/** Whether and how a lower price can be asked for. */
export const goodsGetGoodsCheaperInfo = get<{ pid: string }, CheaperRequestInfo | undefined>(
  '/Goods/getGoodsCheaperInfo',
  orNone(cheaperRequestInfo),
)

/** Only asks for the price. With `apply_goods_ask` the balance pays a message to the seller. */
export const askForCheaperPrice = (asked: { pid: string; price_jp: string; apply_goods_ask: boolean }, pay_src?: string) =>
  orderCheaper(
    {
      ...asked,
      cheaper_type: '1',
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
