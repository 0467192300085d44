import { parseHexColor } from '../client/color'
import {
  itemsAsSent,
  jsonToBool,
  jsonToObject,
  jsonToString,
  oneOf,
  orNone,
  type Reader,
  type RecordOf,
  record,
  requiredOrEmpty,
} from '../client/read'
import { get } from '../client/request'

const sharedPage = record({ img: jsonToString, title: jsonToString, desc: jsonToString, mini_program_path: jsonToString })

const cardPageInfo = record({
  page_id: jsonToString,
  title: jsonToString,
  conf: record({
    bar_bg: parseHexColor,
    bar_color: parseHexColor,
    share: orNone(sharedPage),
    /** Fills the bar of a page in the `custom` mode, which shows no title. */
    fixed_bg_img: jsonToString,
    page_mode: oneOf(['normal', 'custom']),
    icon_mode: oneOf(['black', 'white']),
  }),
})
export type CardPageInfo = RecordOf<typeof cardPageInfo>

/** Like `jsonToBool`, but also accepts "TRUE". */
export const cardFlag: Reader<boolean> = (json) => jsonToBool(typeof json === 'string' ? json.toLowerCase() : json)

/** Cards stay as they were sent, since the code that reads them may not have loaded yet. */
const cardPageRecord = requiredOrEmpty(record({ card_list: itemsAsSent, page_info: cardPageInfo, has_more: cardFlag }))
export type CardPageRecord = RecordOf<typeof cardPageRecord>

/** Undefined if a part is missing. The colours have already been read. */
export function storedCardPage(json: unknown) {
  const page = jsonToObject(json)
  const isWhole = Array.isArray(page?.card_list) && jsonToObject(jsonToObject(page.page_info)?.conf)
  return isWhole ? (json as CardPageRecord) : undefined
}

/** `ext_info`: the last card or the chosen tab. `ext_data`: all chosen tabs. */
export type CardPageParams = { ext_info?: object; ext_data?: object[] }

export const pageIndex = get<CardPageParams, CardPageRecord>('/Page/index', cardPageRecord)
export const pageGetCardPageList = get<CardPageParams & { page_id: string; paging?: object }, CardPageRecord>(
  '/Page/getCardPageList',
  cardPageRecord,
)
