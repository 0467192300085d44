import { jsonToString, jsonToStringList, oneOf, type RecordOf, record, required, requiredOrEmpty } from '../client/read'
import { get, noContent, postQuietly } from '../client/request'

/** Whether a user has applied for an item's release already. */
export const releaseStatus = { inReview: 0, none: 1 } as const

const goodsBaseInfo = record({
  apply_status: oneOf(releaseStatus),
  final_price_jp: jsonToString,
  pimg: jsonToString,
  pname: jsonToString,
  site_id: jsonToString,
  tags: jsonToStringList,
})
export type GoodsBaseInfo = RecordOf<typeof goodsBaseInfo>

/** Returns what the user may see of an item that is withheld. */
export const goodsGetBaseInfo = get<{ pid: string }, GoodsBaseInfo>('/Goods/getBaseInfo', required(goodsBaseInfo))

type Application = {
  pid: string
  /** The user's reason why the goods should be released. */
  note: string
  rel_words: string
  /** The reason why the item is withheld. */
  disable_desc: string
}
const applyCreate = postQuietly<Application & { pname: null }, void>('/Goods/applyCreate', requiredOrEmpty(noContent))
/** Asks for an item to be released. */
export const goodsApplyCreate = (application: Application) => applyCreate({ ...application, pname: null })

export type { applyCreate }
