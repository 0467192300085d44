import { membersOf } from '../road/parseReply'
import {
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  jsonToStringList,
  jsonToStringMap,
  listOrMembersOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../road/read'

const spuItemFields = record({
  pid: jsonToString,
  /** Nothing says that it can be had. */
  stock: jsonToIntOrNone,
})

/** One variant. `options` holds, under the key of each label, the place of its option in the list of `values`. */
const spuItem = (json: unknown) => ({ ...spuItemFields(json), options: jsonToStringMap(json) })
export type GoodsSpuItem = RecordOf<typeof spuItem>

const listsByKey: Reader<Map<string, string[]>> = (json) =>
  new Map(membersOf(jsonToObject(json) ?? {}).map(([key, list]) => [key, jsonToStringList(list)]))

/** The colours, sizes and so on in which a goods can be had. Keys keep the order in which they were sent. */
export const goodsSpuInfo = record({ goods_list: orEmpty(listOrMembersOf(spuItem)), labels: jsonToStringMap, values: listsByKey })
export type GoodsSpuInfo = RecordOf<typeof goodsSpuInfo>

/** Which labels name colours, and how each of their options looks. */
export const goodsColorOptions = orNone(record({ color_label: jsonToStringList, color_vals: jsonToStringMap }))
export type GoodsColorOptions = NonNullable<RecordOf<typeof goodsColorOptions>>
