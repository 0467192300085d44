import { post } from '../client/changes'
import {
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOrMembersOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, noContent } from '../client/request'

const inputField = record({ key: jsonToString, title: jsonToString, default: jsonToString, min: jsonToIntOrNone })
const inputFields = orEmpty(listOrMembersOf(inputField))
const inputRows: Reader<RecordOf<typeof inputFields>[]> = (json) => (Array.isArray(json) ? json.map(inputFields) : [])

const askTemplate = record({
  /** In Japanese and in Chinese. "[name]" is replaced by what the user writes into the field whose `key` is "name". */
  content: jsonToString,
  content_zh: jsonToString,
  title: jsonToString,
  tpl_type: jsonToString,
  input_rows: inputRows,
})

export const askConfig = required(
  record({
    detail: listOrMembersOf(askTemplate),
    /** Price of a message, in yen. */
    price_jp: jsonToInt,
    /** Messages that the user has sent about this item. */
    ask_list: orEmpty(listOrMembersOf(record({ pid: jsonToString, tpl_type: jsonToString }))),
    user_balance_info: orNone(record({ id: jsonToString, total_amount: jsonToString })),
  }),
)
export type GoodsAskConfig = RecordOf<typeof askConfig>

export const goodsAskGetConfig = get<{ pid: string }, GoodsAskConfig>('/GoodsAsk/getConfig', askConfig)

const sendMsg = post<{ pid: string; tpl_type: string; inputs_values: Record<string, string> }, void>(
  '/GoodsAsk/sendMsg',
  noContent,
  'message',
)
export const goodsAskSendMsg = (pid: string, tpl_type: string, values: Record<string, string>) =>
  sendMsg({ pid, tpl_type, inputs_values: values })

export type { sendMsg }
