import { jsonToString, jsonToStringList, oneOf, type RecordOf, record, required, requiredOrEmpty } from '../client/read'
import { get, noContent, postQuietly } from '../client/request'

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

/** The data that the user may see of a withheld item. */
export const goodsGetBaseInfo = get<{ pid: string }, GoodsBaseInfo>('/Goods/getBaseInfo', required(goodsBaseInfo))

type Application = {
  pid: string
  note: string
  rel_words: string
  disable_desc: string
}
const applyCreate = postQuietly<Application & { pname: null }, void>('/Goods/applyCreate', requiredOrEmpty(noContent))
export const goodsApplyCreate = (application: Application) => applyCreate({ ...application, pname: null })

export type { applyCreate }
